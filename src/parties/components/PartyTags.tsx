import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { startCase } from '@/utils/format';

interface PartyTagsProps {
  gstBusinessType?: string;
  relationType?: string;
}

/** How a party is registered for GST, and what it is to the company. */
export const PartyTags = ({ gstBusinessType, relationType }: PartyTagsProps) => (
  <View style={styles.row}>
    {gstBusinessType ? <Tag text={gstBusinessType} /> : null}
    {relationType ? <Tag text={relationType} /> : null}
  </View>
);

const Tag = ({ text }: { text: string }) => (
  <TextLabel containerStyle={styles.tag} style={styles.text} text={startCase(text)} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  tag: {
    marginTop: 3,
    paddingHorizontal: 6,
    paddingVertical: 2,
    backgroundColor: AppTheme.tags.green,
    borderRadius: 3,
  },
  text: { color: AppColors.white, fontSize: 12 },
});
