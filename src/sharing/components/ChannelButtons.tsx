import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import type { ShareRecipient } from '@/services/shares';
import type { ChannelMarks } from '../usedChannels';

export interface ChannelCallbacks {
  onWhatsappClick: (recipient: ShareRecipient) => void;
  onEmailClick: (recipient: ShareRecipient) => void;
  onPhoneClick: (recipient: ShareRecipient) => void;
}

interface ChannelButtonsProps extends ChannelCallbacks {
  id?: string;
  name: string;
  phone?: string;
  email?: string;
  marks: ChannelMarks;
}

/**
 * Buttons for sharing with a person by WhatsApp, text message or email. Channels that have already been used are
 * marked.
 */
export const ChannelButtons = ({
  id = '',
  name,
  phone,
  email,
  marks: { messageApplied, emailApplied, whatsappApplied },
  onPhoneClick,
  onEmailClick,
  onWhatsappClick,
}: ChannelButtonsProps) => (
  <View style={styles.row}>
    {phone ? (
      <IconButton
        isChecked={messageApplied}
        label={labelOf('Message', name, messageApplied)}
        onPress={() => onPhoneClick({ id, name, phone })}
        picture={AppImages.MESSAGE_ICON}
      />
    ) : null}
    {email ? (
      <IconButton
        label={labelOf('Email', name, emailApplied)}
        // People who are not among the company's contacts need their phone number to open what is shared, so it is sent
        // too.
        onPress={() => onEmailClick(id ? { id, name, email } : { id, name, phone, email })}
        picture={emailApplied ? AppImages.EMAIL_APPLIED_ICON : AppImages.EMAIL_ICON}
      />
    ) : null}
    {phone ? (
      <IconButton
        label={labelOf('WhatsApp', name, whatsappApplied)}
        onPress={() => onWhatsappClick({ id, name, phone })}
        picture={whatsappApplied ? AppImages.WHATSAPP_APPLIED_ICON : AppImages.WHATSAPP_ICON}
      />
    ) : null}
  </View>
);

const labelOf = (channel: string, name: string, isUsed: boolean) => `${channel} to ${name}${isUsed ? ' (sent)' : ''}`;

interface IconButtonProps {
  label: string;
  picture: ImageSourcePropType;
  isChecked?: boolean;
  onPress: () => void;
}

export const IconButton = ({ label, picture, isChecked = false, onPress }: IconButtonProps) => (
  <Touchable accessibilityLabel={label} accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Image resizeMode="contain" source={picture} style={styles.icon} />
    {isChecked && <Image resizeMode="contain" source={AppImages.CHECK_ICON} style={styles.check} />}
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  check: { position: 'absolute', right: 6, bottom: 6, width: 12, height: 12 },
});
