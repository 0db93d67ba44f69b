import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { type ShareStatus, UNKNOWN } from '@/services/shares';
import type { ChannelMarks } from '../usedChannels';
import { type ChannelCallbacks, ChannelButtons } from './ChannelButtons';

export type SharedContact = ShareStatus & ChannelMarks;

export interface SharedContactCallbacks extends ChannelCallbacks {
  changeVoucherAccess: (share: ShareStatus) => void;
}

/** Somebody with whom a voucher or a statement has been shared. */
export const SharedContactRow = ({
  data,
  changeVoucherAccess,
  ...callbacks
}: SharedContactCallbacks & { data: SharedContact }) => {
  const { toContactDetail: { id, name, phone, email } = {}, viewCount, accessEnabled } = data;
  // People whose number was typed are all stored with the name `UNKNOWN`, so the number is shown instead.
  const shownName = (name !== UNKNOWN && name) || phone || email || '';
  const access = accessEnabled ? 'Disable Access' : 'Enable Access';
  return (
    <View style={styles.row}>
      <RoundPicture placeholder={AppImages.PROFILE_PIC_PLACEHOLDER} />
      <View style={styles.person}>
        <TextLabel maxLines={2} text={shownName} />
        <View style={styles.state}>
          <TextLabel style={styles.views} text={`${viewCount || 0} Views`} />
          <Touchable
            accessibilityLabel={`${access} for ${shownName}`}
            accessibilityRole="button"
            onPress={() => changeVoucherAccess(data)}
            style={styles.access}
          >
            <Text style={[styles.accessText, !accessEnabled && styles.closed]}>{access}</Text>
          </Touchable>
        </View>
      </View>
      <ChannelButtons {...callbacks} email={email} id={id} marks={data} name={shownName} phone={phone} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingLeft: AppTheme.edge, paddingRight: 4 },
  person: { flex: 1, marginLeft: 12, paddingTop: 8 },
  state: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },
  views: { color: AppColors.textGray, fontSize: 12 },
  access: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 10 },
  accessText: { color: AppTheme.linkColor, fontFamily: AppTheme.appRegularFont, fontSize: 12 },
  closed: { color: AppColors.errorRed },
});
