import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PartyAppCompany } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface BusinessRowProps {
  business: PartyAppCompany;
  onPress: (business: PartyAppCompany) => void;
}

/** A business in the list, with the name that it uses for the signed-in user and the number of unread notifications. */
export const BusinessRow = memo(function BusinessRow({ business, onPress }: BusinessRowProps) {
  const { name, party, address, city, state, unReadCount } = business;
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(business)} style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
          <Text style={styles.party}>{`  (${party.name ?? ''})`}</Text>
        </Text>
        <TextLabel maxLines={1} style={styles.address} text={[address, city, state].filter(Boolean).join(', ')} />
      </View>
      {Number(unReadCount) > 0 && (
        <View accessibilityLabel={`${unReadCount} unread`} accessible style={styles.badge}>
          <Text style={styles.count}>{unReadCount}</Text>
        </View>
      )}
      <SvgIcon source={SvgIcons.GreyRightArrowSvg} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    gap: 12,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  texts: { flex: 1, gap: 4 },
  // Without this padding, the end of the party's name would be cut off, because it is in italics.
  name: {
    paddingRight: 3,
    color: AppColors.black,
    fontFamily: AppTheme.appMediumFont,
    fontSize: AppTheme.largeTextSize,
  },
  party: { fontFamily: AppTheme.appRegularFont, fontStyle: 'italic' },
  address: { color: AppColors.partyAddress, fontSize: AppTheme.mediumTextSize },
  badge: {
    minWidth: 24,
    alignItems: 'center',
    paddingHorizontal: 7,
    paddingVertical: 3,
    backgroundColor: AppTheme.primaryAppColor,
    borderRadius: 12,
  },
  count: { color: AppColors.white, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
});
