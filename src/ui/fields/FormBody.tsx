import { StyleSheet, View, type ViewProps } from 'react-native';

interface FormBodyProps extends ViewProps {
  isSending?: boolean;
}

/**
 * What can be changed in a form. It takes neither touches nor keys while the form is being sent: what is entered then
 * would be lost. A phone draws no view that only lays out, and would move all fields into this one while it takes no
 * touches: the field that has the focus would lose it.
 */
export const FormBody = ({ isSending = false, style, ...view }: FormBodyProps) => (
  <View collapsable={false} {...(isSending && browserInert)} {...view} style={[style, isSending && styles.inert]} />
);

/** Keeps a browser's keys out as well, which a phone does not know. */
const browserInert: object = { inert: true };

const styles = StyleSheet.create({
  inert: { pointerEvents: 'none' },
});
