import { StyleSheet, Text } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { summaryTexts } from './summaryTexts';

interface SummaryLinkProps {
  title: string;
  /** Small grey italics after the title. */
  note?: string;
  onPress: () => void;
}

/** A link such as "+ apply ...", with which the user adds or changes something. */
export const SummaryLink = ({ title, note, onPress }: SummaryLinkProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <Text style={summaryTexts.link}>
      {title}
      {note ? <Text style={summaryTexts.smallItalic}>{note}</Text> : null}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center', paddingHorizontal: AppTheme.edge },
});
