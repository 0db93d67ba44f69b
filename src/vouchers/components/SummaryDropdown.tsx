import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Callbacks } from '@/services/task';
import { DropdownField } from '@/ui/fields/DropdownField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from './summaryTexts';

interface SummaryDropdownProps<Option extends { value: string }> {
  label: string;
  data?: readonly Option[];
  /** Called to load the options if they are missing. */
  onReload?: (callbacks: Pick<Callbacks, 'onFailure'>) => Promise<unknown>;
  /** The selected value. Despite the name, the field follows every change of it. */
  defaultValue?: string;
  /** If negative, the list opens above the field, provided there is room. */
  dropdownPosition?: number;
  isSmall?: boolean;
  onChangeText: (value: string, index: number, data: readonly Option[]) => void;
  /** Shown at the right end. */
  children?: ReactNode;
}

/** A drop-down within one line of a voucher's summary. */
export const SummaryDropdown = <Option extends { value: string }>({
  label,
  defaultValue,
  isSmall = false,
  children,
  ...dropdown
}: SummaryDropdownProps<Option>) => (
  <View style={styles.row}>
    <TextLabel containerStyle={styles.onLine} style={summaryTexts.normal} text={label} />
    <View style={styles.field}>
      <DropdownField
        {...dropdown}
        accessibilityLabel={label.replace(/[\s:]+$/, '')}
        bgStyle={styles.inLine}
        fontSize={isSmall ? AppTheme.largeTextSize : AppTheme.extraLargeTextSize}
        value={defaultValue}
      />
    </View>
    {children && <View style={styles.onLine}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, paddingHorizontal: AppTheme.edge, paddingBottom: 12 },
  // Aligns the label with the text in the field, which has the same space below it.
  onLine: { paddingBottom: 7 },
  field: { flex: 1 },
  inLine: { marginTop: 0, marginHorizontal: 0 },
});
