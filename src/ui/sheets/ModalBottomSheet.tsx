import { Component, type ReactNode, use, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { platformFeatures } from '@/platform/platformFeatures';
import { AppColors } from '@/resources/AppColors';
import { KeyboardTop, useSheetHeight } from './AboveKeyboard';
import { ModalWindow } from './ModalWindow';
import { Backdrop } from './Backdrop';
import { SearchableSheet } from './searchableSheet';

interface ModalBottomSheetProps {
  /** A view that holds a long list needs `flexShrink: 1`, or the list overflows the sheet. */
  children?: ReactNode;
  /** Called instead of closing the sheet when the user presses the area above it or the back key. */
  onTouchOutside?: () => void;
  /** Read by screen readers when the sheet opens. */
  label?: string;
}

interface State {
  show: boolean;
  isSearchable: boolean;
}

/** A sheet in a window of its own. Its content is mounted again each time it opens. */
export class ModalBottomSheet extends Component<ModalBottomSheetProps, State> {
  override state: State = { show: false, isSearchable: false };

  openSheet = () => this.setState({ show: true });

  closeSheet = () => this.setState({ show: false });

  private setSearchable = (isSearchable: boolean) => this.setState({ isSearchable });

  override render() {
    const { children, onTouchOutside = this.closeSheet, label } = this.props;
    const { show, isSearchable } = this.state;
    return (
      <ModalWindow animation="fade" isOpen={show} label={label} onClose={onTouchOutside} style={styles.window}>
        <Backdrop onPress={onTouchOutside} style={styles.outside} />
        <Panel isOpen={show} isSearchable={isSearchable}>
          <SearchableSheet value={this.setSearchable}>{children}</SearchableSheet>
        </Panel>
      </ModalWindow>
    );
  }
}

/** Matches the time in which the sheet's window fades in or out. */
const SLIDE_MS = 250;

interface PanelProps {
  isOpen: boolean;
  isSearchable: boolean;
  children: ReactNode;
}

/** Slides up and down on its own, while the dark background behind it stays in place. */
const Panel = ({ isOpen, isSearchable, children }: PanelProps) => {
  const { height } = useWindowDimensions();
  const maxHeight = useSheetHeight(MAX_HEIGHT);
  const isTyping = use(KeyboardTop) < Infinity;
  const [position] = useState(() => new Animated.Value(1));
  useEffect(() => {
    Animated.timing(position, {
      toValue: isOpen ? 0 : 1,
      duration: SLIDE_MS,
      easing: isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
      useNativeDriver: platformFeatures.nativeAnimation,
    }).start();
  }, [isOpen, position]);
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [0, height * MAX_HEIGHT] });
  return (
    <Animated.View
      style={[styles.panel, { maxHeight }, isSearchable && { height: maxHeight }, { transform: [{ translateY }] }]}
    >
      {/* The open keyboard covers the phone's navigation bar, so the sheet needs no space for it. */}
      <SafeAreaView edges={isTyping ? [] : ['bottom']} style={[styles.content, isSearchable && styles.outside]}>
        {children}
      </SafeAreaView>
    </Animated.View>
  );
};

const MAX_HEIGHT = 0.8;

const styles = StyleSheet.create({
  window: { backgroundColor: '#000000AA' },
  outside: { flex: 1 },
  panel: {
    width: '100%',
    backgroundColor: AppColors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  content: { flexShrink: 1 },
});
