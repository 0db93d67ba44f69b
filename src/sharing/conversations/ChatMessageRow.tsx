import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import type { ConversationMessage } from './types';

interface ChatMessageRowProps {
  data: ConversationMessage;
  onImageIconPress: (url: string) => void;
}

/** A sent item with its picture and date. */
export const ChatMessageRow = ({ data: { filterData, createdAt }, onImageIconPress }: ChatMessageRowProps) => {
  const { name = '', thumbnail = '' } = filterData ?? {};
  return (
    <View style={styles.row}>
      <View style={styles.bubble}>
        <TextLabel text={name} />
      </View>
      <Touchable
        accessibilityLabel={`Picture of ${name}`}
        accessibilityRole="button"
        onPress={() => onImageIconPress(thumbnail)}
      >
        <Image source={thumbnail ? { uri: thumbnail } : AppImages.NO_IMAGE} style={styles.picture} />
      </Touchable>
      <TextLabel
        containerStyle={styles.time}
        style={styles.timeText}
        text={createdAt ? getDisplayFormat(createdAt) : ''}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 8, padding: 10 },
  bubble: { flexShrink: 1, padding: 10, borderRadius: 10, backgroundColor: AppColors.lightGrayBackground },
  picture: { width: 44, height: 44, borderWidth: 1, borderColor: AppColors.onPressColor, borderRadius: 22 },
  time: { maxWidth: '20%', alignSelf: 'flex-end' },
  timeText: { color: AppColors.textGray, fontSize: AppTheme.smallTextSize },
});
