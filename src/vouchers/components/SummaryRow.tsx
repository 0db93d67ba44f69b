import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from './summaryTexts';

interface SummaryRowProps {
  label: string;
  /** Small grey italics after the label. */
  note?: string;
  /** Follows the label. */
  link?: ReactNode;
  /** Shown before the amount, such as a delete button. */
  children?: ReactNode;
  /** The amount at the right end. */
  value?: string;
}

/** A label and its amount in the summary of a voucher. */
export const SummaryRow = ({ label, note, link, children, value }: SummaryRowProps) => (
  <View style={styles.row}>
    <Text style={[summaryTexts.normal, styles.label]}>
      {label}
      {note ? <Text style={summaryTexts.smallItalic}>{note}</Text> : null}
    </Text>
    {link}
    <View style={styles.space} />
    {children}
    {value !== undefined && <TextLabel style={[summaryTexts.normal, styles.value]} text={value} />}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: AppTheme.edge },
  label: { flexShrink: 1 },
  space: { flexGrow: 1 },
  value: { textAlign: 'right' },
});
