import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { AppColors } from '@/resources/AppColors';
import { ModalWindow } from './ModalWindow';
import { Outside } from './Outside';
import { SearchableSheet } from './searchableSheet';

interface ModalBottomSheetProps {
  /** A view that holds a long list needs `flexShrink: 1`, or the list runs out of the sheet. */
  children?: ReactNode;
  /** Asked instead of closing the sheet when the area above it or the back key is pressed. */
  onTouchOutside?: () => void;
  /** Read out when the sheet opens. */
  label?: string;
}

interface State {
  show: boolean;
  isSearchable: boolean;
}

/** A sheet in a window of its own. Its content is built anew at each opening. */
export class ModalBottomSheet extends Component<ModalBottomSheetProps, State> {
  override state: State = { show: false, isSearchable: false };

  openSheet = () => this.setState({ show: true });

  closeSheet = () => this.setState({ show: false });

  private setSearchable = (isSearchable: boolean) => this.setState({ isSearchable });

  override render() {
    const { children, onTouchOutside = this.closeSheet, label } = this.props;
    return (
      <ModalWindow
        animation="slide"
        isOpen={this.state.show}
        label={label}
        onClose={onTouchOutside}
        style={styles.window}
      >
        <Outside onPress={onTouchOutside} style={styles.outside} />
        <SafeAreaView edges={['bottom']} style={[styles.panel, this.state.isSearchable && styles.searchable]}>
          <SearchableSheet value={this.setSearchable}>{children}</SearchableSheet>
        </SafeAreaView>
      </ModalWindow>
    );
  }
}

const styles = StyleSheet.create({
  window: { backgroundColor: '#000000AA' },
  outside: { flex: 1 },
  panel: {
    width: '100%',
    maxHeight: '80%',
    backgroundColor: AppColors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  searchable: { height: '80%' },
});
