import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { withSecondName } from '@/utils/names';
import { fullAddress } from '../party';
import type { Party } from '../types';
import { PartyTags } from './PartyTags';

interface PartyPickerRowProps {
  data: Party;
  onPress: (party: Party) => void;
  /** Shown at the right end, such as a check box. */
  rightComponent?: ReactNode;
}

/** A party with its full address, so that the user can tell two shops of the same name apart. */
export const PartyPickerRow = memo(function PartyPickerRow({ data, onPress, rightComponent }: PartyPickerRowProps) {
  const { name, aliasName, gstBusinessType, relationType } = data;
  const place = fullAddress(data);
  return (
    <View style={styles.row}>
      <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.texts}>
        <TextLabel maxLines={2} text={withSecondName(name, aliasName)} />
        {place !== '' && <TextLabel style={styles.place} text={place} />}
        <PartyTags gstBusinessType={gstBusinessType} relationType={relationType} />
      </Touchable>
      {rightComponent}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: AppColors.white },
  texts: { flex: 1, minHeight: 120, justifyContent: 'center', paddingHorizontal: AppTheme.edge, paddingVertical: 10 },
  place: { marginVertical: 4, color: AppColors.partyAddress, fontSize: 12 },
});
