import { type ReactNode, use } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import type { Navigation } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { Touchable } from '@/ui/buttons/Touchable';
import { BackButton } from '@/ui/headers/BackButton';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { MenuButton } from '@/ui/headers/MenuButton';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { NavBarIconButton } from '@/ui/headers/NavBarIconButton';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';

const { DEFAULT, SELECT, GROUP_MODE } = AppConstants.ITEMS_LIST_MODE;
const { SHARED_CATALOG_LIST, ITEM_GROUP_DELETE } = AppConstants.ITEM_GROUP_ACTIONS;

interface ItemsTabHeaderProps {
  navigation: Navigation;
  mode: ValueOf<'ITEMS_LIST_MODE'>;
  /** Name of the open group. Absent while the items of all groups are listed. */
  groupName?: string;
  isFilterApplied: boolean;
  onBack: () => void;
  onFilter: () => void;
  onSelect: () => void;
  onStore: () => void;
  onEditGroup: () => void;
  /** Receives the chosen menu entry. */
  onMenu: (entry: string) => void;
}

/** The header of the items tab, which is different in each mode. */
export const ItemsTabHeader = (props: ItemsTabHeaderProps) => {
  const Header = headers[props.mode];
  return <Header {...props} />;
};

const BrowseHeader = (props: ItemsTabHeaderProps) => (
  <Frame
    left={
      <>
        <MenuButton iconStyle={styles.menuIcon} navigation={props.navigation} style={styles.menu} />
        <Title text={props.groupName ?? 'All Items'} />
      </>
    }
    navigation={props.navigation}
    right={
      <>
        <FilterNavButton isApplied={props.isFilterApplied} onPress={props.onFilter} />
        <NavBarIconButton accessibilityLabel="Online store" onPress={props.onStore} svg={SvgIcons.BazrioIcon} />
        <SelectAllNavButton onPress={props.onSelect} />
        <NavBarActionsDropdown data={[{ value: SHARED_CATALOG_LIST }]} onNavBarActionItemClick={props.onMenu} />
      </>
    }
  />
);

const GroupHeader = ({ groupName = '', ...props }: ItemsTabHeaderProps) => (
  <Frame
    left={
      <>
        <BackButton navigation={props.navigation} size={22} />
        <Touchable
          accessibilityLabel={`Edit ${groupName}`}
          accessibilityRole="button"
          onPress={props.onEditGroup}
          style={styles.group}
        >
          <Picture source={AppImages.NO_ITEM_GRP_IMAGE} style={styles.picture} />
          <Title text={groupName} />
        </Touchable>
      </>
    }
    navigation={props.navigation}
    right={
      <>
        <FilterNavButton isApplied={props.isFilterApplied} onPress={props.onFilter} />
        <SelectAllNavButton onPress={props.onSelect} />
        <NavBarActionsDropdown data={[{ value: ITEM_GROUP_DELETE }]} onNavBarActionItemClick={props.onMenu} />
      </>
    }
  />
);

const SelectionHeader = (props: ItemsTabHeaderProps) => (
  <Frame
    left={
      <>
        <BackButton navigation={props.navigation} size={22} />
        <Touchable accessibilityRole="button" onPress={props.onBack} style={styles.group}>
          <Title text={`${AppStrings.selection} Mode`} />
        </Touchable>
      </>
    }
    navigation={props.navigation}
    right={<FilterNavButton isApplied={props.isFilterApplied} onPress={props.onFilter} />}
  />
);

const headers = { [DEFAULT]: BrowseHeader, [GROUP_MODE]: GroupHeader, [SELECT]: SelectionHeader };

interface FrameProps {
  navigation: Navigation;
  left: ReactNode;
  right: ReactNode;
}

const Frame = ({ navigation, left, right }: FrameProps) => (
  <TabScreenHeader
    enableMenuButton={false}
    enableTitle={false}
    leftComponents={left}
    navigation={navigation}
    rightComponents={right}
  />
);

const Title = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" id={use(ScreenTitleId)} numberOfLines={1} style={styles.title}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  menu: { paddingHorizontal: 10 },
  menuIcon: { width: 22 },
  title: { ...AppTheme.topBarTitle, flexShrink: 1 },
  group: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 8, minHeight: 44 },
  picture: { width: 30, height: 30, borderRadius: 15 },
});
