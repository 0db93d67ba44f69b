import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { SharedCatalogue } from '@/services/shares';

interface SharedCatalogueRowProps {
  data: SharedCatalogue;
  branchName: string;
  onPress: (catalogue: SharedCatalogue) => void;
}

/** A catalogue with its branch and its link. */
export const SharedCatalogueRow = memo(function SharedCatalogueRow({
  data,
  branchName,
  onPress,
}: SharedCatalogueRowProps) {
  const { name, filterData = [], viewCount, accessEnabled, url } = data;
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
      <RoundPicture placeholder={AppImages.NO_IMAGE} size={44} url={filterData[0]?.thumbnail} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <TextLabel containerStyle={styles.shrinks} maxLines={1} style={styles.name} text={name} />
          <TextLabel style={styles.small} text={`(${filterData.length} items)`} />
          <View style={styles.views}>
            <Picture resizeMode="contain" source={AppImages.EYE_GRAY_ICON} style={styles.eye} />
            <TextLabel style={styles.small} text={`${viewCount || 0} Views`} />
          </View>
        </View>
        {branchName ? <TextLabel maxLines={1} style={styles.branch} text={branchName} /> : null}
        {accessEnabled ? (
          <TextLabel maxLines={1} style={styles.small} text={url} />
        ) : (
          <TextLabel maxLines={1} style={styles.disabled} text="Link Disabled" />
        )}
      </View>
      <Picture resizeMode="contain" source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  lines: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  name: { fontFamily: AppTheme.appMediumFont },
  views: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto' },
  eye: { width: 16, height: 12 },
  small: { fontSize: AppTheme.mediumTextSize },
  branch: { color: AppColors.textGray, fontSize: AppTheme.mediumTextSize },
  disabled: { color: AppTheme.errorTextColor, fontSize: AppTheme.mediumTextSize },
  arrow: { width: 14, height: 14 },
});
