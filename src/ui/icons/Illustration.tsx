import { StyleSheet, View } from 'react-native';
import { type SvgDrawing, SvgIcon } from './SvgIcon';

/** A large drawing in the middle of the screen, half as wide as a phone. */
export const Illustration = ({ source }: { source: SvgDrawing }) => (
  <View style={styles.frame}>
    <SvgIcon source={source} style={styles.drawing} />
  </View>
);

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', width: '50%', maxWidth: 240, aspectRatio: 1, marginTop: 24 },
  drawing: { width: '100%', height: '100%' },
});
