import { StyleSheet, View } from 'react-native';
import { Tag } from '@/ui/theme/Tag';
import { startCase } from '@/utils/format';

interface PartyTagsProps {
  gstBusinessType?: string;
  relationType?: string;
}

/** Shows a party's type of GST registration and its relation to the company, such as "Regular" and "Customer". */
export const PartyTags = ({ gstBusinessType, relationType }: PartyTagsProps) => (
  <View style={styles.row}>
    {gstBusinessType ? <Tag text={startCase(gstBusinessType)} /> : null}
    {relationType ? <Tag text={startCase(relationType)} /> : null}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginTop: 3 },
});
