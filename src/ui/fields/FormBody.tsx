import { StyleSheet, View, type ViewProps } from 'react-native';

interface FormBodyProps extends ViewProps {
  isSending?: boolean;
}

/**
 * Contains the fields of a form. While the form is being sent, it ignores touches and keys, as changes would be lost.
 *
 * With `collapsable={false}`, phones create this view from the start. Otherwise they would create it when the form is
 * sent and move the fields into it, and the field being edited would lose the focus.
 */
export const FormBody = ({ isSending = false, style, ...view }: FormBodyProps) => (
  <View collapsable={false} {...(isSending && browserInert)} {...view} style={[style, isSending && styles.inert]} />
);

/** Blocks the keyboard too. Only browsers know this attribute. */
const browserInert: object = { inert: true };

const styles = StyleSheet.create({
  inert: { pointerEvents: 'none' },
});
