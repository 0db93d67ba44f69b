import { type Ref, useImperativeHandle, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { CloseButton } from '@/ui/sheets/CloseButton';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';

const TITLE = `Use of ${AppStrings.catalogue_label}`;

const TEXT = `A Catalogue Label is a way of grouping multiple items. These label will be used for many purpose such as search, marketing and many more. 
 
 You can choose to add any label if you wish. A single item can have multiple labels.`;

/** Explains what catalogue labels are for. */
export const LabelsInfoSheet = ({ ref }: { ref: Ref<Pick<ModalBottomSheet, 'openSheet'>> }) => {
  const sheet = useRef<ModalBottomSheet>(null);
  useImperativeHandle(ref, () => ({ openSheet: () => sheet.current?.openSheet() }), []);
  return (
    <ModalBottomSheet label={TITLE} ref={sheet}>
      <View style={bottomSheetStyles.bottomHeaderStyle}>
        <Image source={AppImages.INFO_HAND_ICON} style={styles.hand} />
        <TextLabel containerStyle={styles.title} style={styles.titleText} text={TITLE} />
        <CloseButton onPress={() => sheet.current?.closeSheet()} />
      </View>
      <TextLabel containerStyle={styles.body} text={TEXT} />
    </ModalBottomSheet>
  );
};

const styles = StyleSheet.create({
  hand: { width: 24, height: 24, marginRight: 10, resizeMode: 'contain' },
  title: { flex: 1 },
  titleText: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.bottomSheet.headerTextSize },
  body: { paddingHorizontal: AppTheme.edge, paddingBottom: 30 },
});
