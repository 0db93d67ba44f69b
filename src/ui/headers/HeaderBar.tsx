import { type ReactNode, use } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { BackButton } from './BackButton';
import { HeaderFrame } from './HeaderFrame';
import { MenuButton } from './MenuButton';

interface HeaderBarProps {
  navigation: Pick<Navigation, 'goBack' | 'navigate' | 'state'>;
  title?: string;
  enableBackButton?: boolean;
  /** Draws the button that opens the side menu. */
  enableMenuButton?: boolean;
  /** Drawn after the title. */
  child?: ReactNode;
}

/** The header with the title in the middle: sign-in, company and some report screens. */
export const HeaderBar = ({
  navigation,
  title = '',
  enableBackButton = false,
  enableMenuButton = false,
  child,
}: HeaderBarProps) => (
  <HeaderFrame style={styles.centred}>
    {enableBackButton && <BackButton navigation={navigation} size={20} style={styles.back} />}
    {enableMenuButton && <MenuButton navigation={navigation} style={styles.menu} />}
    <Text accessibilityRole="header" id={use(ScreenTitleId)} numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    {child}
  </HeaderFrame>
);

const styles = StyleSheet.create({
  // Leaves room for the button at the left, however long the title is.
  centred: { justifyContent: 'center', paddingHorizontal: 46 },
  // Puts the icons 20 points from the edge; their touch areas are larger.
  back: { position: 'absolute', left: 8, height: '100%', alignItems: 'center', paddingLeft: 5 },
  menu: { position: 'absolute', left: 8, height: '100%' },
  title: {
    flexShrink: 1,
    paddingHorizontal: 4,
    color: AppColors.white,
    fontFamily: AppFonts.ROBOTO_MEDIUM,
    fontSize: 18,
    textAlign: 'center',
  },
});
