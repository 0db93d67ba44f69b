import type { ReactElement } from 'react';
import { type ImageSourcePropType, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { DetailPromptRow } from './DetailPromptRow';

/** A section of a form that is edited on a screen of its own. */
export interface DetailEntry<Data = unknown> {
  /** The prompt shown while the section is empty. */
  unfilled?: string;
  isDataSet?: boolean;
  /** Shown once `isDataSet` is true. */
  filledView?: ReactElement | null;
  UnfilledIcon?: ImageSourcePropType;
  /** Opens the section's editor. */
  navigateFunc?: () => void;
  data?: Data;
}

interface DetailEntryRowProps {
  title?: string;
  item?: DetailEntry;
  /** Drawn instead of the prompt. */
  customUnfilled?: () => ReactElement | null;
  style?: StyleProp<ViewStyle>;
}

export const DetailEntryRow = ({ title = '', item = {}, customUnfilled, style }: DetailEntryRowProps) => {
  const { isDataSet, filledView, UnfilledIcon = AppImages.PLUS_CIRCLE_ICON, navigateFunc } = item;

  const renderContent = () => {
    if (isDataSet) return filledView;
    return customUnfilled ? customUnfilled() : <DetailPromptRow icon={UnfilledIcon} leftImg title={title} />;
  };
  return (
    <Pressable
      accessibilityRole={navigateFunc && 'button'}
      disabled={!navigateFunc}
      onPress={() => navigateFunc?.()}
      style={[styles.row, style]}
    >
      {renderContent()}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
});
