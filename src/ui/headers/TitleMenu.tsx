import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { HeaderMenu } from './HeaderMenu';

interface TitleMenuProps<Title extends string> {
  value: Title;
  titles: readonly Title[];
  onChange: (title: Title) => void;
}

/** The title of a screen that can show several lists. The user taps it to choose another one. */
export const TitleMenu = <Title extends string>({ value, titles, onChange }: TitleMenuProps<Title>) => (
  <HeaderMenu
    data={titles.map((title) => ({ value: title }))}
    label={value}
    onChangeText={(_value, position) => onChange(titles[position])}
  >
    <View style={styles.face}>
      <Text accessibilityRole="header" id={use(ScreenTitleId)} numberOfLines={1} style={styles.title}>
        {value}
      </Text>
      <Picture resizeMode="contain" source={AppImages.WHITE_DOWN_ARROW} style={styles.arrow} />
    </View>
  </HeaderMenu>
);

const styles = StyleSheet.create({
  face: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...AppTheme.topBarTitle, fontFamily: AppTheme.appBoldFont },
  arrow: { width: 12, height: 12 },
});
