import { StyleSheet, Text, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { LinkButton, SendLinkButtons } from './LinkButtons';

interface CatalogueLinkProps {
  branchName: string;
  url: string;
  onOpen: () => void;
  onCopy: () => void;
  onWhatsapp: () => void;
  onMore: () => void;
}

/** The link to the catalogue of one branch. */
export const CatalogueLink = ({ branchName, url, onOpen, onCopy, onWhatsapp, onMore }: CatalogueLinkProps) => (
  <View style={styles.block}>
    <TextLabel text={branchName} />
    <Touchable accessibilityRole="link" onPress={onOpen} style={styles.link}>
      <Text numberOfLines={1} style={styles.url}>
        {url}
      </Text>
    </Touchable>
    <View style={styles.buttons}>
      <LinkButton onPress={onCopy} title={AppStrings.copyLink} titleColor={AppTheme.linkColor} />
      <SendLinkButtons onMore={onMore} onWhatsapp={onWhatsapp} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { paddingHorizontal: AppTheme.edge, paddingTop: 20 },
  link: { minHeight: 44, justifyContent: 'center' },
  url: { color: AppTheme.linkColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
