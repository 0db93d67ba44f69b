import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';

/** A picture and a text for an empty list. The text may say how to add the first row. */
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
