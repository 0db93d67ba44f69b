import { StyleSheet, View } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { labelBorderColor, labelTextColor } from '../labelColor';
import type { CatalogueLabel } from '../types';

const SHOWN = 2;

/** The first catalogue labels of an item, and how many more it has. */
export const ItemLabels = ({ labels }: { labels?: CatalogueLabel[] }) => {
  if (!labels?.length) return null;
  return (
    <View style={styles.row}>
      {labels.slice(0, SHOWN).map(({ id, name, bgColor }) => (
        <TextLabel
          containerStyle={[styles.label, { backgroundColor: bgColor, borderColor: labelBorderColor(bgColor) }]}
          key={id}
          maxLines={1}
          style={[styles.name, { color: labelTextColor(bgColor) }]}
          text={name}
        />
      ))}
      {labels.length > SHOWN && <TextLabel style={styles.more} text={`+${labels.length - SHOWN} more`} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, pointerEvents: 'none' },
  label: { flexShrink: 1, paddingHorizontal: 7, borderWidth: 1, borderRadius: 8 },
  name: { fontSize: AppTheme.smallTextSize },
  more: { color: AppTheme.linkColor, fontSize: AppTheme.mediumTextSize },
});
