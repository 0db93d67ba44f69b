import { type ReactNode, use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import type { Navigation } from '@/navigation/types';
import { BackButton } from '@/ui/headers/BackButton';
import { HeaderFrame } from '@/ui/headers/HeaderFrame';
import { MenuButton } from '@/ui/headers/MenuButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { startCase } from '@/utils/format';

interface TabScreenHeaderProps {
  navigation: Pick<Navigation, 'goBack' | 'navigate' | 'state'>;
  title?: string;
  enableMenuButton?: boolean;
  enableBackButton?: boolean;
  enableTitle?: boolean;
  /** Shown in place of the title. */
  titleComponent?: ReactNode;
  /** Shown at the left if neither the menu button nor the back button is enabled. */
  leftComponents?: ReactNode;
  rightComponents?: ReactNode;
}

/** The header of the four home tabs. */
export const TabScreenHeader = ({
  navigation,
  title = '',
  enableMenuButton = true,
  enableBackButton = false,
  enableTitle = true,
  titleComponent,
  leftComponents,
  rightComponents,
}: TabScreenHeaderProps) => (
  <HeaderFrame>
    <View style={styles.side}>
      {enableBackButton && <BackButton navigation={navigation} size={22} />}
      {enableMenuButton && <MenuButton iconStyle={styles.menuIcon} navigation={navigation} style={styles.menu} />}
      {!enableBackButton && !enableMenuButton && leftComponents}
    </View>
    {enableTitle &&
      (titleComponent ?? (
        <Text accessibilityRole="header" id={use(ScreenTitleId)} numberOfLines={1} style={styles.title}>
          {startCase(title)}
        </Text>
      ))}
    <View style={[styles.side, styles.right, !enableTitle && styles.asNeeded]}>{rightComponents}</View>
  </HeaderFrame>
);

const styles = StyleSheet.create({
  side: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  // Without a title in the middle, the right side is only as wide as its content, and the left side gets the rest.
  asNeeded: { flexGrow: 0, flexBasis: 'auto' },
  menu: { paddingHorizontal: 10 },
  menuIcon: { width: 22 },
  title: { ...AppTheme.topBarTitle, textAlign: 'center' },
});
