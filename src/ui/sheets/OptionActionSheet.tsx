import { Component, createRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { systemActionSheet } from '@/platform/systemActionSheet';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { ModalBottomSheet } from './ModalBottomSheet';

const TITLE = 'Which one do you like ?';

interface OptionActionSheetProps {
  options?: readonly string[];
  /** The last option is the cancel entry. */
  hasCancel?: boolean;
  /**
   * Receives the text of the chosen option, also for the cancel entry. Not called if the sheet is closed in another
   * way.
   */
  onActionSelect?: (option: string) => void;
}

/** Offers a few options at the bottom of the screen, in the system's own sheet where there is one. */
export class OptionActionSheet extends Component<OptionActionSheetProps> {
  private sheet = createRef<ModalBottomSheet>();

  show = () => {
    if (!systemActionSheet) return this.sheet.current?.openSheet();

    const { options = [], hasCancel = true, onActionSelect } = this.props;
    const cancelButtonIndex = hasCancel ? options.length - 1 : undefined;
    systemActionSheet({ title: TITLE, options: [...options], cancelButtonIndex }, (position) =>
      onActionSelect?.(options[position]),
    );
  };

  override render() {
    const { options = [], hasCancel = true } = this.props;
    return (
      <ModalBottomSheet label={TITLE} ref={this.sheet}>
        <Text style={styles.title}>{TITLE}</Text>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.options}>
          {options.map((option, position) => (
            <Touchable
              accessibilityRole="button"
              activeOpacity={1}
              key={option}
              onPress={() => this.choose(option)}
              style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            >
              <Text style={[styles.text, hasCancel && position === options.length - 1 && styles.cancel]}>{option}</Text>
            </Touchable>
          ))}
        </ScrollView>
      </ModalBottomSheet>
    );
  }

  private choose(option: string) {
    this.sheet.current?.closeSheet();
    this.props.onActionSelect?.(option);
  }
}

const styles = StyleSheet.create({
  title: {
    padding: 16,
    color: AppColors.textGray,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
  },
  options: { flexGrow: 0, marginBottom: 8 },
  option: { minHeight: 48, justifyContent: 'center', paddingHorizontal: AppTheme.edge },
  pressed: { backgroundColor: AppColors.onPressColor },
  text: { color: AppColors.black, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.extraLargeTextSize },
  cancel: { color: AppColors.textGray },
});
