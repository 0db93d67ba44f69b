import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ParamsOf } from '@/navigation/screenParams';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { SpinnerStyle } from '@/ui/theme/commonStyles';

/** The props of every screen. `Name` is its route, for which the screen declares its parameters. */
export interface ScreenProps<Name extends string = string> {
  navigation: Navigation<ParamsOf<Name>>;
}

export interface ScreenState {
  isLoading: boolean;
  /** A form is being sent: see `BaseScreen.send`. */
  isSending?: boolean;
  /** Sending takes so long that the user may want to stop it. */
  isAnswerLate?: boolean;
}

/** The part of `ScreenProps` that the base screens use, whatever the parameters of the derived screen. */
export interface AnyScreenProps {
  navigation: {
    state: { id: string; routeName: string };
    goBack: () => void;
    isFocused: () => boolean;
    addListener: Navigation['addListener'];
    getParam: (name: never) => unknown;
  };
}

/** A screen that loads before it shows its content. Most screens derive from `BaseScreen`, which can do more. */
export class BaseTabScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends Component<Props, State> {
  override state = { isLoading: true } as Readonly<State>;

  showLoader = () => this.setState((state) => ({ ...state, isLoading: true }));

  hideLoader = () => this.setState((state) => ({ ...state, isLoading: false }));

  renderLoaderView() {
    return (
      <View style={styles.loader}>
        <AppSpinner style={SpinnerStyle} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  loader: { flex: 1, backgroundColor: AppColors.white },
});
