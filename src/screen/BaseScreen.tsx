import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { overlayOpened, setBackRule } from '@/navigation/back';
import type { RouteParams } from '@/navigation/screenParams';
import type { Navigation } from '@/navigation/types';
import { blockTaps } from '@/platform/blockTaps';
import { confirmBeforeUnload } from '@/platform/confirmBeforeUnload';
import { focusedInput } from '@/platform/keyboard';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { SlowResponseBar } from '@/ui/feedback/SlowResponseBar';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { FormBody } from '@/ui/fields/FormBody';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { CommonHeader, type CommonHeaderProps } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchNavButton } from '@/ui/headers/SearchNavButton';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import { leaveWarningOf } from '@/services/createOnce';
import type { FormCallbacks } from '@/services/task';
import { beginWaiting, SLOW_RESPONSE_MS, type Wait, waitingSignal } from '@/services/waiting';
import type { AnyScreenProps, ScreenProps, ScreenState } from './BaseTabScreen';
import { FieldScreen } from './FieldScreen';

export type { ScreenProps, ScreenState } from './BaseTabScreen';
export type { FormField } from './FieldScreen';

type ParamsIn<Props extends AnyScreenProps> =
  Props['navigation'] extends Navigation<infer Params> ? Params : RouteParams;

interface SendOptions<Result> {
  /** The message after a success. It appears on the screen that is visible by then. */
  success?: string;
  onSuccess?: (result: Result) => void;
  /**
   * Called after a success, to close the form or open another screen. By default the form closes, unless it
   * `staysOpen`.
   */
  onDone?: (result: Result) => void;
  /** Keeps the form open after a success. */
  staysOpen?: boolean;
  /** Shown for every failure, in place of the backend's message. */
  failure?: string;
  /** Shows a failure somewhere other than in the message bar. */
  showFailure?: (text: string) => void;
}

interface FormFrame extends Pick<CommonHeaderProps, 'titleEnd'> {
  title: string;
  /** The title of the button at the right end of the header, such as SAVE or ADD. */
  action?: string;
  onAction?: () => void;
  /** Drawn before the button. */
  rightComponents?: ReactNode;
  /** Always visible below the fields, such as totals that change with them. */
  footer?: ReactNode;
  /** The fields are the rows of a list, which scrolls by itself. */
  isList?: boolean;
  /**
   * Back closes the form without asking about unsaved entries. For filters, and for forms whose entries take effect at
   * once.
   */
  leavesWithoutAsking?: boolean;
}

/**
 * The base class of most screens. It inherits a loading state (`BaseTabScreen`), a message bar and a blocking loader
 * (`MessageScreen`) and the fields of a form (`FieldScreen`), and adds going back and sending a form.
 *
 *   interface Props extends ScreenProps<'PartyScreen'> { branches: Branch[] }
 *   interface State extends ScreenState { phone: FormField }
 *
 *   class PartyScreen extends BaseScreen<Props, State> {
 *     override state: State = { isLoading: true, phone: { value: '' } };
 *     override render() { ... }
 *   }
 *
 * A screen that overrides `componentDidMount` or `componentWillUnmount` has to call the one of this class too.
 */
export class BaseScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends FieldScreen<Props, State> {
  /** Called when the screen closes. */
  private cleanups: (() => void)[] = [];
  private wait?: Wait;
  /** True while the form is being sent, so that no other button or key can send it again. */
  protected isBusy = false;
  /** Work that has to finish before the form is sent: see `sendAfter`. */
  private preparing?: Promise<unknown>;
  protected hasClosed = false;
  /** Identifies the current entry. If it is sent twice, only one record is created: see `createOnce`. */
  protected sentForm = {};
  /** Names the form in the message about a failure that arrives after the user has left it. */
  protected formTitle = '';
  /**
   * Whether the user can type the next entry while the last one is being sent. In other forms such changes would be
   * lost.
   */
  protected readonly canTypeWhileSending: boolean = false;

  /** Overrides what the back arrow and the back key do. By default they close the screen. */
  handleBackClickEvent?(): void;

  /**
   * Called when the screen comes back into view, to reload data that other screens may have changed. This includes
   * changes that seemed to fail because their reply was lost.
   */
  protected onReturn?(): void;

  override componentDidMount() {
    this.hasClosed = false;
    const { state, addListener } = this.props.navigation;
    this.cleanups = [
      setBackRule(state.id, this.confirmLeaving),
      confirmBeforeUnload(() => Boolean(leaveWarningOf(this.sentForm)) || this.hasUnsavedEntries()),
      addListener('didFocus', () => this.onReturn?.()).remove,
    ];
  }

  override componentWillUnmount() {
    this.hasClosed = true;
    this.cleanups.forEach((end) => end());
    this.wait?.end();
  }

  /**
   * Asks the user before Back discards unsaved entries. If the new record has been saved or may have been, it says so, as
   * the user might enter it again. It does not ask while the form is being sent, because nothing is lost then.
   */
  private confirmLeaving = (close: () => void) => {
    const leave = () => (this.handleBackClickEvent ? this.handleBackClickEvent() : close());
    // If `sendAfter` is still preparing the form, it must not be sent while the user is being asked.
    if (this.preparing) this.setBusy(false);
    const warning = leaveWarningOf(this.sentForm);
    if (this.isBusy || !(warning || this.hasUnsavedEntries())) return leave();
    showAlert(warning ? AppStrings.leaveNow : AppStrings.leaveForm, warning ?? AppStrings.leaveFormText, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: leave },
    ]);
  };

  /** Does nothing if the screen has closed or is covered. Otherwise a late `onHide` would close another screen. */
  goBack = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) navigation.goBack();
  };

  getNavigationParam<Name extends keyof ParamsIn<Props>>(name: Name): ParamsIn<Props>[Name] {
    return this.props.navigation.getParam(name as never) as ParamsIn<Props>[Name];
  }

  getNavBarSearchButton() {
    return <SearchNavButton onPress={() => this.onNavBarSearchClick()} />;
  }

  getNavBarFilterButton() {
    return <FilterNavButton onPress={() => this.onNavBarFilterClick()} />;
  }

  getNavBarMultiSelectButton() {
    return <SelectAllNavButton onPress={() => this.onNavBarMultiSelectBtnClick()} />;
  }

  onNavBarSearchClick(): void {
    throw new Error('onNavBarSearchClick must be handled in sub class.');
  }

  onNavBarFilterClick(): void {
    throw new Error('onNavBarFilterClick must be handled in sub class.');
  }

  onNavBarMultiSelectBtnClick(): void {
    throw new Error('onNavBarMultiSelectBtnClick must be handled in sub class.');
  }

  /**
   * Sends a form. Its buttons ignore taps until the screen has closed or the message bar shows a failure. If the form
   * stays open, they work again after a success.
   *
   *   this.send((callbacks) => dispatch(addAccounts({ data, ...callbacks })), { success: 'Succesfully created' });
   */
  send<Result = void>(
    ask: (callbacks: Required<FormCallbacks<Result>>) => unknown,
    {
      success,
      onSuccess,
      staysOpen = false,
      onDone = staysOpen ? undefined : this.leave,
      failure,
      showFailure,
    }: SendOptions<Result>,
  ) {
    if (this.isBusy) return;
    const typedIn = this.canTypeWhileSending ? null : focusedInput();
    this.setBusy(true);
    ask({
      form: this.sentForm,
      onSuccess: (result) => {
        this.sentForm = {};
        this.wait?.end();
        if (staysOpen) this.setBusy(false);
        onDone?.(result);
        if (success) showMessageInView(success);
        onSuccess?.(result);
        if (staysOpen) this.markAllSaved();
      },
      onFailure: (message) => {
        const text = failure || message || ErrorTexts.somethingWentWrong;
        // Returns to the field, so that the user can correct a wrong password at once.
        this.setBusy(false, () => this.props.navigation.isFocused() && typedIn?.focus());
        // If the user has left the form, the failure appears on the screen that they see now, with the form's title.
        if (this.hasClosed) return showMessageInView([this.formTitle, text].filter(Boolean).join(': '));
        (showFailure ?? this.showErrorUI)(text);
        // The message may ask to press the button again. An impatient tap must not do so before the user can read it.
        blockTaps();
      },
    });
  }

  /**
   * Waits for `work`, such as the look-up for the last field, before `next` checks and sends the form. Meanwhile the
   * form's buttons ignore taps. When `next` runs, the state already contains the changes that `work` has made.
   */
  sendAfter<Found>(work: Promise<Found>, next: (found: Found) => void) {
    if (this.isBusy) return;
    this.setBusy(true);
    this.preparing = work;
    const waiting = waitingSignal();
    void work.then((found) => {
      if (this.preparing === work) this.setBusy(false, waiting.aborted ? undefined : () => next(found));
    });
  }

  private setBusy(isBusy: boolean, onSet?: () => void) {
    this.isBusy = isBusy;
    this.preparing = undefined;
    if (isBusy && !this.canTypeWhileSending) Keyboard.dismiss();
    this.wait?.end();
    this.wait = isBusy ? this.waitForAnswer() : undefined;
    this.setState((state) => ({ ...state, isSending: isBusy, isAnswerLate: false }), onSet);
  }

  /** If the backend is slow, lets the user stop the request with Back. They stay in the form and can send it again. */
  private waitForAnswer(): Wait {
    const { stop, end } = beginWaiting();
    let endOffer: (() => void) | undefined;
    const timer = setTimeout(() => {
      endOffer = overlayOpened(stop, this.props.navigation.isFocused);
      this.setState({ isAnswerLate: true });
    }, SLOW_RESPONSE_MS);
    return {
      stop,
      end: () => {
        clearTimeout(timer);
        endOffer?.();
        end();
      },
    };
  }

  override renderMesssageBarAlert() {
    return (
      <>
        {this.renderSlowResponse()}
        {super.renderMesssageBarAlert()}
      </>
    );
  }

  /**
   * Usually rendered together with the message bar. A sheet would cover it there, so a sheet that sends a form has to
   * render it as its own last child.
   */
  protected renderSlowResponse() {
    return this.state.isAnswerLate && <SlowResponseBar onStop={() => this.wait?.stop()} />;
  }

  /** Closes the screen. If another screen covers it, it closes as soon as it is back in view. */
  leave = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) return navigation.goBack();
    this.cleanups.push(navigation.addListener('didFocus', this.goBack).remove);
  };

  /** Wraps the fields of a form. Without it, Back discards the user's entries without asking. */
  protected renderFields(fields: ReactNode) {
    return (
      <FormBody
        isSending={this.state.isSending && !this.canTypeWhileSending}
        onFocus={this.touch}
        onStartShouldSetResponderCapture={this.touch}
        style={styles.form}
      >
        {fields}
      </FormBody>
    );
  }

  /** A form with its header, whose button shows a spinner while the form is being sent. */
  renderForm(
    { title, titleEnd, action, onAction, rightComponents, footer, isList, leavesWithoutAsking }: FormFrame,
    fields: ReactNode,
    overlays?: ReactNode,
  ) {
    this.formTitle = title;
    const body = isList ? fields : <FormScrollView footer={footer}>{fields}</FormScrollView>;
    return (
      <View style={styles.form}>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={
            <>
              {rightComponents}
              {action && (
                <NavBarTextButton isLoading={this.state.isSending} onPress={onAction} title={action.toUpperCase()} />
              )}
            </>
          }
          title={title}
          titleEnd={titleEnd}
        />
        {leavesWithoutAsking ? body : this.renderFields(body)}
        {overlays}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: AppColors.white },
});
