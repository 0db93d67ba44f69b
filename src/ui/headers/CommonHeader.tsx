import { type ReactNode, use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { BackButton } from './BackButton';
import { HeaderFrame } from './HeaderFrame';

export interface CommonHeaderProps {
  navigation: Pick<Navigation, 'goBack' | 'state'>;
  title?: string;
  /** Shown in full after the title, even if the title has to be cut off. Used for voucher numbers, for example. */
  titleEnd?: string;
  enableBackButton?: boolean;
  /** Draws `customTitleComponent` instead of the title. */
  enablecustomTitle?: boolean;
  customTitleComponent?: ReactNode;
  /** The controls at the right end. */
  rightComponents?: ReactNode;
}

/** The header of nearly all screens. */
export const CommonHeader = ({
  navigation,
  title = '',
  titleEnd,
  enableBackButton = false,
  enablecustomTitle = false,
  customTitleComponent,
  rightComponents,
}: CommonHeaderProps) => (
  <HeaderFrame>
    <View style={[styles.left, !enableBackButton && styles.atEdge]}>
      {enableBackButton && <BackButton navigation={navigation} />}
      {enablecustomTitle ? (
        customTitleComponent
      ) : (
        <View
          accessibilityLabel={title + (titleEnd ?? '')}
          accessibilityRole="header"
          id={use(ScreenTitleId)}
          style={styles.title}
        >
          <Text ellipsizeMode="tail" numberOfLines={1} style={[styles.text, styles.cut]}>
            {title}
          </Text>
          {titleEnd && <Text style={[styles.text, styles.whole]}>{titleEnd}</Text>}
        </View>
      )}
    </View>
    <View style={styles.right}>{rightComponents}</View>
  </HeaderFrame>
);

const styles = StyleSheet.create({
  left: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  // Without a back button, the title begins where the arrow would be.
  atEdge: { paddingLeft: 10 },
  title: { flex: 1, flexDirection: 'row', paddingHorizontal: 4 },
  text: { color: AppColors.white, fontFamily: AppFonts.ROBOTO_MEDIUM, fontSize: 16 },
  cut: { flexShrink: 1 },
  whole: { flexShrink: 0 },
  // Needs no padding, because the buttons include their distance to the edge.
  right: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around' },
});
