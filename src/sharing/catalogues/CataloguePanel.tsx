import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { HeaderIconButton } from '@/ui/headers/HeaderIconButton';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { LinkButton } from '../components/PublicLink';
import type { SharedCatalogue } from '../types';

interface CataloguePanelProps {
  catalogue: SharedCatalogue;
  onAccess: () => void;
  onCopy: () => void;
  onWhatsapp: () => void;
  onMore: () => void;
  onSettings: () => void;
}

/** The link to a catalogue. Only an open one can be handed on. */
export const CataloguePanel = ({
  catalogue: { url, viewCount, accessEnabled },
  onAccess,
  onCopy,
  onWhatsapp,
  onMore,
  onSettings,
}: CataloguePanelProps) => (
  <View style={styles.panel}>
    <View style={styles.row}>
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
    {accessEnabled && (
      <View style={styles.row}>
        <LinkButton
          leftIcon={AppImages.BLUE_COPY_ICON}
          onPress={onCopy}
          title={AppStrings.copy}
          titleColor={AppTheme.linkColor}
        />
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
        <HeaderIconButton label={AppStrings.visibilitySettings} onPress={onSettings} style={styles.settings}>
          <SvgIcon source={SvgIcons.settingsIcon} style={styles.icon} />
        </HeaderIconButton>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  panel: { gap: 10, padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { flex: 1, marginRight: 4 },
  open: { color: AppColors.blueGlossy },
  closed: { color: AppColors.textGray },
  views: { color: AppColors.textGray, fontSize: 12 },
  settings: { marginLeft: 'auto' },
  icon: { width: 24, height: 24 },
});
