import { Image, StyleSheet, View } from 'react-native';
import { AppImages } from '@/ui/images/AppImages';
import { emptyListComponentContainer, emptyListText } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';

export const NoNotifications = ({ text }: { text: string }) => (
  <View style={emptyListComponentContainer}>
    <Image source={AppImages.NOTIFICATION} style={styles.picture} />
    <TextLabel style={emptyListText} text={text} />
  </View>
);

const styles = StyleSheet.create({ picture: { width: 60, height: 60, resizeMode: 'contain' } });
