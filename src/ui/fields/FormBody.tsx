import { StyleSheet, View, type ViewProps } from 'react-native';

interface FormBodyProps extends ViewProps {
  isSending?: boolean;
}

/**
 * The part of a form that the user can edit. It ignores touches and keys while the form is being sent, because such
 * changes would be lost. Without `collapsable={false}`, a phone would create this view only then and move the fields
 * into it, and the one being edited would lose the focus.
 */
export const FormBody = ({ isSending = false, style, ...view }: FormBodyProps) => (
  <View collapsable={false} {...(isSending && browserInert)} {...view} style={[style, isSending && styles.inert]} />
);

/** Blocks the keyboard too. Only browsers know this attribute. */
const browserInert: object = { inert: true };

const styles = StyleSheet.create({
  inert: { pointerEvents: 'none' },
});
