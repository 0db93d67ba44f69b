import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Illustration } from '@/ui/icons/Illustration';
import type { SvgDrawing } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { FormBody } from './FormBody';
import { FormScrollView } from './FormScrollView';

interface IllustratedFormProps {
  picture: SvgDrawing;
  heading: string;
  headingStyle?: StyleProp<TextStyle>;
  children: ReactNode;
  buttonTitle: string;
  isLoading?: boolean;
  onSubmit: () => void;
}

/** The form for sign-in and company passwords: a picture, a heading, a few fields and one button. */
export const IllustratedForm = ({
  picture,
  heading,
  headingStyle,
  children,
  buttonTitle,
  isLoading,
  onSubmit,
}: IllustratedFormProps) => (
  <FormBody isSending={isLoading} style={styles.form}>
    <FormScrollView
      button={
        <View style={styles.button}>
          <PrimaryButton isLoading={isLoading} onPress={onSubmit} title={buttonTitle} />
        </View>
      }
    >
      <Illustration source={picture} />
      {heading !== '' && <TextLabel style={[styles.heading, headingStyle]} text={heading} />}
      {children}
    </FormScrollView>
  </FormBody>
);

const styles = StyleSheet.create({
  form: { flex: 1 },
  heading: {
    marginTop: 24,
    marginHorizontal: 20,
    marginBottom: 10,
    color: AppTheme.headingsColor,
    textAlign: 'center',
  },
  button: { alignSelf: 'center', width: '40%', marginTop: 36 },
});
