import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ShareStatus } from '../types';

interface PublicLinkProps {
  link?: ShareStatus;
  /** What is sent: the link, or a sentence with it. */
  text: string;
  isReady: boolean;
  onGenerate: () => void;
  onCopy: () => void;
  onWhatsapp: () => void;
  onMore: () => void;
  onAccess: (link: ShareStatus) => void;
}

/** The newest link that opens for everyone who is sent it, and what can be done with it. */
export const PublicLink = ({
  link,
  text,
  isReady,
  onGenerate,
  onCopy,
  onWhatsapp,
  onMore,
  onAccess,
}: PublicLinkProps) => (
  <View style={styles.area}>
    {text ? <TextLabel maxLines={1} text={text} /> : null}
    <View style={styles.buttons}>
      <LinkButton
        onPress={isReady ? onCopy : onGenerate}
        title={isReady ? AppStrings.copy : AppStrings.genLink}
        titleColor={AppTheme.linkColor}
      />
      {isReady && (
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
      )}
    </View>
    {link && (
      <View style={styles.access}>
        <View style={styles.link}>
          <TextLabel maxLines={1} style={link.accessEnabled ? styles.open : styles.closed} text={link.url} />
          <TextLabel style={styles.views} text={`${link.viewCount || 0} Views`} />
        </View>
        <LinkButton
          leftIcon={link.accessEnabled ? AppImages.EYE_RED_ICON : AppImages.EYE_GREEN_ICON}
          onPress={() => onAccess(link)}
          title={link.accessEnabled ? 'Disable' : 'Enable'}
          titleColor={link.accessEnabled ? AppTheme.errorTextColor : AppColors.whatsappGreen}
        />
      </View>
    )}
  </View>
);

interface LinkButtonProps extends Pick<Parameters<typeof OutlinedButton>[0], 'leftIcon' | 'onPress' | 'titleColor'> {
  title: string;
}

/** As high as a finger. */
export const LinkButton = ({ titleColor, ...button }: LinkButtonProps) => (
  <OutlinedButton
    {...button}
    borderColor={titleColor}
    buttonStyle={styles.button}
    containerStyle={styles.frame}
    titleColor={titleColor}
  />
);

const styles = StyleSheet.create({
  area: { padding: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  frame: { paddingLeft: 0 },
  button: { minHeight: 44, alignContent: 'center', borderRadius: 4 },
  access: { flexDirection: 'row', alignItems: 'center', marginTop: 14 },
  link: { flex: 1, marginRight: 12 },
  open: { color: AppTheme.linkColor },
  closed: { color: AppColors.textGray },
  views: { color: AppColors.textGray, fontSize: 12 },
});
