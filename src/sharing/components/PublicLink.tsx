import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ShareStatus } from '@/services/shares';
import { LinkAccess, LinkButton, SendLinkButtons } from './LinkButtons';

interface PublicLinkProps {
  link?: ShareStatus;
  /** The text to send: the link itself, or a sentence with the link. */
  text: string;
  isReady: boolean;
  onGenerate: () => void;
  onCopy: () => void;
  onWhatsapp: () => void;
  onMore: () => void;
  onAccess: (link: ShareStatus) => void;
}

/** A public link, with buttons to copy, share and disable it. */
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
      {isReady && <SendLinkButtons onMore={onMore} onWhatsapp={onWhatsapp} />}
    </View>
    {isReady && <TextLabel containerStyle={styles.readers} text={AppStrings.linkReaders} />}
    {link && (
      <View style={styles.access}>
        <LinkAccess link={link} onAccess={() => onAccess(link)} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  area: { paddingHorizontal: AppTheme.edge, paddingVertical: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  readers: { marginTop: 10 },
  access: { marginTop: 14 },
});
