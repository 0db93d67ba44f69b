import { type ReactNode, useRef } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldFooter } from './FieldFooter';
import { useInvalidField } from './invalidFields';

interface FieldLayoutProps {
  image?: ImageSourcePropType;
  svg?: SvgDrawing;
  pictureBoxStyle?: StyleProp<ViewStyle>;
  pictureStyle?: StyleProp<ImageStyle>;
  error?: FieldError;
  /** The id that the error text gets. Pass it to the input as `aria-describedby`. */
  errorId?: string;
  /** Shown below the field, at the right end. */
  action?: ReactNode;
  style?: StyleProp<ViewStyle>;
  columnStyle?: StyleProp<ViewStyle>;
  /** The field itself. It fills the width beside the picture. */
  children: ReactNode;
}

/**
 * The layout that all form fields share: the same height and spacing, a picture before the field and the error below
 * it.
 */
export const FieldLayout = ({
  image,
  svg,
  pictureBoxStyle,
  pictureStyle,
  error,
  errorId,
  action,
  style,
  columnStyle,
  children,
}: FieldLayoutProps) => {
  const hasPicture = Boolean(image || svg);
  const layout = useRef<View>(null);
  useInvalidField(layout, error?.hasError ? error.text : undefined);
  return (
    <View ref={layout} style={[styles.container, style]}>
      <View style={[styles.column, columnStyle]}>
        <View style={styles.row}>
          {hasPicture && (
            <View style={[styles.pictureBox, pictureBoxStyle]}>
              {image && <Picture source={image} style={[styles.picture, pictureStyle]} />}
              {svg && (
                <SvgIcon
                  source={svg}
                  fillColor={error?.hasError ? AppTheme.errorTextColor : AppTheme.textFieldLogoColor}
                  style={[styles.picture, pictureStyle]}
                />
              )}
            </View>
          )}
          {children}
        </View>
        <FieldFooter id={errorId} error={error} style={hasPicture && styles.besidePicture}>
          {action}
        </FieldFooter>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  container: { flexDirection: 'row', marginHorizontal: AppTheme.edge, marginTop: 20 },
  column: { flex: 6 },
  row: { flexDirection: 'row' },
  pictureBox: { justifyContent: 'flex-end', marginRight: 5, marginBottom: 5 },
  picture: { width: 20, height: 20, resizeMode: 'contain' },
  besidePicture: { marginLeft: 25 },
});
