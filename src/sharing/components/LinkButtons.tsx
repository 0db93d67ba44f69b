import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface LinkButtonProps extends Pick<Parameters<typeof OutlinedButton>[0], 'leftIcon' | 'onPress' | 'titleColor'> {
  title: string;
}

/** An outlined button that is high enough for a finger. */
export const LinkButton = ({ titleColor, ...button }: LinkButtonProps) => (
  <OutlinedButton
    {...button}
    borderColor={titleColor}
    buttonStyle={styles.button}
    containerStyle={styles.frame}
    titleColor={titleColor}
  />
);

/** Buttons that send a link by WhatsApp or by another app. */
export const SendLinkButtons = ({ onWhatsapp, onMore }: Record<'onWhatsapp' | 'onMore', () => void>) => (
  <>
    <LinkButton
      leftIcon={AppImages.WHATSAPP_ICON}
      onPress={onWhatsapp}
      title="Share"
      titleColor={AppColors.whatsappGreen}
    />
    <LinkButton
      leftIcon={AppImages.SHARE_BLACK_ICON}
      onPress={onMore}
      title={AppStrings.moreOptions}
      titleColor={AppTheme.primaryTextColor}
    />
  </>
);

interface LinkAccessProps {
  link: { url: string; viewCount?: number; accessEnabled?: boolean };
  onAccess: () => void;
}

/** Shows how often a link has been opened, and enables or disables it. */
export const LinkAccess = ({ link: { url, viewCount, accessEnabled }, onAccess }: LinkAccessProps) => (
  <View style={styles.access}>
    <View style={styles.link}>
      <TextLabel maxLines={1} style={accessEnabled ? styles.open : styles.closed} text={url} />
      <TextLabel style={styles.views} text={`${viewCount || 0} Views`} />
    </View>
    <LinkButton
      leftIcon={accessEnabled ? AppImages.EYE_RED_ICON : AppImages.EYE_GREEN_ICON}
      onPress={onAccess}
      title={accessEnabled ? 'Disable' : 'Enable'}
      titleColor={accessEnabled ? AppTheme.errorTextColor : AppColors.whatsappGreen}
    />
  </View>
);

const styles = StyleSheet.create({
  frame: { paddingLeft: 0 },
  button: { minHeight: 44, alignContent: 'center', borderRadius: 4 },
  access: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  link: { flex: 1 },
  open: { color: AppTheme.linkColor },
  closed: { color: AppColors.textGray },
  views: { color: AppColors.textGray, fontSize: 12 },
});
