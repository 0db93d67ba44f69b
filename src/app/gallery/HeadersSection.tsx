import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { getReconcileDropdown } from '@/ui/headers/getReconcileDropdown';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { IMoreMenuDropDown } from '@/ui/headers/IMoreMenuDropDown';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { NavBarIconButton } from '@/ui/headers/NavBarIconButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchBar } from '@/ui/headers/SearchBar';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { SearchNavButton } from '@/ui/headers/SearchNavButton';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

const LONG_TITLE = 'Shree Mahalakshmi Textile Traders and Sons, Surat';

/** Every header with its buttons. The text at the top names the last one pressed. */
export const HeadersSection = () => {
  const [pressed, setPressed] = useState('nothing');
  const [isFiltered, setIsFiltered] = useState(false);
  const [isSearching, setIsSearching] = useState(false);
  const [searchText, setSearchText] = useState('');
  const navigation = {
    state: { id: 'gallery', routeName: 'gallery' },
    goBack: () => setPressed('go back'),
    navigate: (name: string) => setPressed(name),
  };

  return (
    <View style={styles.section}>
      <TextLabel text={`Pressed: ${pressed}`} />
      <CommonHeader navigation={navigation} title="Without a back arrow" />
      <CommonHeader
        enableBackButton
        navigation={navigation}
        rightComponents={[
          <SearchNavButton key="search" onPress={() => setPressed('search')} />,
          <FilterNavButton isApplied={isFiltered} key="filter" onPress={() => setIsFiltered(!isFiltered)} />,
          <SelectAllNavButton key="select" onPress={() => setPressed('select')} />,
          <IMoreMenuDropDown
            dropDownData={[
              { title: 'Share', action: () => setPressed('share') },
              { title: 'Delete', action: () => setPressed('delete') },
              { title: 'An entry whose text needs two lines' },
            ]}
            key="menu"
            keyOfData="title"
          />,
        ]}
        title={LONG_TITLE}
      />
      <CommonHeader
        enableBackButton
        navigation={navigation}
        rightComponents={
          <>
            <NavBarIconButton
              accessibilityLabel="Share"
              image={AppImages.SHARE_ICON}
              onPress={() => setPressed('share')}
            />
            <NavBarTextButton onPress={() => setPressed('save')} title="SAVE" />
            <NavBarTextButton isLoading title="SAVE" />
            {getReconcileDropdown(false, () => setPressed('reconcile'))}
          </>
        }
        title="Edit"
      />
      <CommonHeader
        customTitleComponent={<TextLabel style={styles.customTitle} text="A title of its own" />}
        enableBackButton
        enablecustomTitle
        navigation={navigation}
        rightComponents={<NavBarActionsDropdown data={[{ value: 'Share' }]} onNavBarActionItemClick={setPressed} />}
      />
      <HeaderBar enableMenuButton navigation={navigation} title="Companies" />
      <HeaderBar enableBackButton navigation={navigation} title={LONG_TITLE} />
      <TabScreenHeader navigation={navigation} rightComponents={<SearchNavButton />} title="myVouchers" />
      <TabScreenHeader enableBackButton navigation={navigation} title="trial balance" />
      {isSearching ? (
        <SearchHeader
          mode={AppStrings.multiple}
          onBackPress={() => setIsSearching(false)}
          onChangeText={setSearchText}
          onDoneClick={() => setPressed('done')}
          searchText={searchText}
        />
      ) : (
        <SearchBar onSearchBarPress={() => setIsSearching(true)} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: 12, backgroundColor: AppColors.white },
  customTitle: { color: AppColors.white },
});
