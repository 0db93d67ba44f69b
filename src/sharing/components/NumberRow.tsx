import { StyleSheet, TextInput, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bareInput } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { IconButton } from './ChannelButtons';

interface NumberRowProps {
  number: string;
  onChange: (number: string) => void;
  onWhatsapp: () => void;
  onMessage: () => void;
}

/** Sends the link to a phone number that the user types. */
export const NumberRow = ({ number, onChange, onWhatsapp, onMessage }: NumberRowProps) => (
  <>
    <SectionHeader title={AppStrings.shareOnNumber} />
    <View style={styles.row}>
      <TextLabel text="+91" />
      <TextInput
        accessibilityLabel={AppStrings.enterWhatsappNo}
        inputMode="tel"
        onChangeText={onChange}
        placeholder={AppStrings.enterWhatsappNo}
        placeholderTextColor={AppTheme.floatingLabelColor}
        style={[bareInput, styles.input]}
        value={number}
      />
      <IconButton label="WhatsApp to this number" onPress={onWhatsapp} picture={AppImages.WHATSAPP_ICON} />
      <IconButton label="Message to this number" onPress={onMessage} picture={AppImages.MESSAGE_ICON} />
    </View>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: AppTheme.edge, paddingRight: 4 },
  input: { marginLeft: 8 },
});
