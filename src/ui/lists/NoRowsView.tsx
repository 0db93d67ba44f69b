import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';

/** Says, under a picture, that a list has no rows and how they come into it. */
export const NoRowsView = ({ text }: { text: string }) => {
  const { width, height } = useWindowDimensions();
  return (
    <View style={styles.view}>
      <Picture
        resizeMode="contain"
        source={AppImages.EMPTY_VOUCHERS_IMAGE}
        style={{ width: width * 0.3, height: height * 0.3 }}
      />
      <Text style={[emptyListText, styles.text]}>{text}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: AppTheme.appRegularFont },
});
