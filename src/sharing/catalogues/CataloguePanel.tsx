import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { HeaderIconButton } from '@/ui/headers/HeaderIconButton';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { SharedCatalogue } from '@/services/shares';
import { LinkAccess, LinkButton, SendLinkButtons } from '../components/LinkButtons';

interface CataloguePanelProps {
  catalogue: SharedCatalogue;
  onAccess: () => void;
  onCopy: () => void;
  onWhatsapp: () => void;
  onMore: () => void;
  onSettings: () => void;
}

/** The link to a catalogue. It can only be shared while it is enabled. */
export const CataloguePanel = ({
  catalogue,
  onAccess,
  onCopy,
  onWhatsapp,
  onMore,
  onSettings,
}: CataloguePanelProps) => (
  <View style={styles.panel}>
    <LinkAccess link={catalogue} onAccess={onAccess} />
    {catalogue.accessEnabled && (
      <View style={styles.row}>
        <LinkButton
          leftIcon={AppImages.BLUE_COPY_ICON}
          onPress={onCopy}
          title={AppStrings.copy}
          titleColor={AppTheme.linkColor}
        />
        <SendLinkButtons onMore={onMore} onWhatsapp={onWhatsapp} />
        <HeaderIconButton label={AppStrings.visibilitySettings} onPress={onSettings} style={styles.settings}>
          <SvgIcon source={SvgIcons.settingsIcon} style={styles.icon} />
        </HeaderIconButton>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  panel: { gap: 10, paddingHorizontal: AppTheme.edge, paddingVertical: 14 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  // Aligns the icon itself with the edge of the panel, not its larger touch area, as there is little room beside the
  // buttons.
  settings: { marginLeft: 'auto', marginRight: -10 },
  icon: { width: 24, height: 24 },
});
