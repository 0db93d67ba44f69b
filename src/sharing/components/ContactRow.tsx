import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Contact } from '@/company/types';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface ContactRowProps {
  data: Contact;
  onPress: (contact: Contact) => void;
}

/** A person in the company's contact book. */
export const ContactRow = memo(function ContactRow({ data, onPress }: ContactRowProps) {
  const { name, phone, email, profileImage } = data;
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
      <RoundPicture placeholder={AppImages.PROFILE_PIC_PLACEHOLDER} url={profileImage?.url} />
      <TextLabel containerStyle={styles.name} maxLines={2} text={name} />
      <View style={styles.reach}>
        <TextLabel style={styles.detail} text={phone} />
        {email ? <TextLabel maxLines={1} style={styles.detail} text={email} /> : null}
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
  },
  name: { flex: 1, marginHorizontal: 12 },
  reach: { flexShrink: 1, alignItems: 'flex-end' },
  detail: { color: AppColors.textGray, fontSize: 12 },
});
