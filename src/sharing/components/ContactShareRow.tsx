import { StyleSheet, View } from 'react-native';
import type { Contact } from '@/company/types';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ChannelMarks } from '../usedChannels';
import { type ChannelCallbacks, ChannelButtons } from './ChannelButtons';

export interface ContactShareRowProps extends ChannelCallbacks {
  data: Pick<Contact, 'name'> & Partial<Contact>;
  marks: ChannelMarks;
}

/** A contact with buttons for sharing by WhatsApp, text message or email. */
export const ContactShareRow = ({ data, ...buttons }: ContactShareRowProps) => {
  const { id = '', name, phone, email, profileImage } = data;
  return (
    <View style={styles.row}>
      <RoundPicture placeholder={AppImages.PROFILE_PIC_PLACEHOLDER} url={profileImage?.url} />
      <View style={styles.person}>
        <TextLabel maxLines={1} text={name} />
        {phone ? <TextLabel maxLines={1} style={styles.detail} text={phone} /> : null}
        {email ? <TextLabel maxLines={1} style={styles.detail} text={email} /> : null}
      </View>
      <ChannelButtons {...buttons} email={email} id={id} name={name} phone={phone} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingVertical: 6, paddingLeft: AppTheme.edge },
  person: { flex: 1, marginHorizontal: 12 },
  detail: { color: AppColors.textGray, fontSize: 12 },
});
