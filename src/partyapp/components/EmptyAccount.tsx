import { View } from 'react-native';
import { emptyListComponentContainer, emptyListText } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';

export const EmptyAccount = ({ text }: { text: string }) => (
  <View style={emptyListComponentContainer}>
    <TextLabel style={emptyListText} text={text} />
  </View>
);
