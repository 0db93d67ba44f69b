import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { withSecondName } from '@/utils/names';
import type { PartyListEntry } from '../partyLists';
import { PartyTags } from './PartyTags';

interface PartyListRowProps {
  data: PartyListEntry;
  onPress: (entry: PartyListEntry) => void;
}

/** A row of the parties tab, which lists either parties or ledger accounts. */
export const PartyListRow = memo(function PartyListRow({ data, onPress }: PartyListRowProps) {
  const { name, aliasName, address, gstBusinessType, relationType } = data;
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
      <Picture source={AppImages.PARTY_PLACEHOLDER} style={styles.picture} />
      <View style={styles.texts}>
        <TextLabel maxLines={1} text={withSecondName(name, aliasName)} />
        {address ? <TextLabel maxLines={2} style={styles.address} text={address} /> : null}
        <PartyTags gstBusinessType={gstBusinessType} relationType={relationType} />
      </View>
      <SvgIcon source={SvgIcons.GreyRightArrowSvg} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  picture: { width: 45, height: 45, borderRadius: 22.5 },
  texts: { flex: 1, marginHorizontal: 12 },
  address: { marginTop: 2, color: AppColors.partyAddress, fontSize: 12 },
});
