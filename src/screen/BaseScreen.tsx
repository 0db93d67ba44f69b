import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { overlayOpened, setBackRule } from '@/navigation/back';
import type { RouteParams } from '@/navigation/screenParams';
import type { Navigation } from '@/navigation/types';
import { holdPage } from '@/platform/holdPage';
import { focusedInput } from '@/platform/keyboard';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { NoAnswerYet } from '@/ui/feedback/NoAnswerYet';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { FormBody } from '@/ui/fields/FormBody';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { CommonHeader, type CommonHeaderProps } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchNavButton } from '@/ui/headers/SearchNavButton';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import type { FormCallbacks } from '@/services/task';
import { beginWaiting, PATIENCE, type Wait, waitingSignal } from '@/services/waiting';
import type { AnyScreenProps, ScreenProps, ScreenState } from './BaseTabScreen';
import { FieldScreen } from './FieldScreen';

export type { ScreenProps, ScreenState } from './BaseTabScreen';
export type { FormField } from './FieldScreen';

type ParamsIn<Props extends AnyScreenProps> =
  Props['navigation'] extends Navigation<infer Params> ? Params : RouteParams;

interface SendOptions<Result> {
  /** What the message bar says after a success, on the screen that comes up then. */
  success?: string;
  onSuccess?: (result: Result) => void;
  /** Where it leads then: back, unless it is told otherwise here. */
  onDone?: (result: Result) => void;
  /** The form is used again after a success. */
  staysOpen?: boolean;
  /** Shown whatever the failure says. */
  failure?: string;
  /** For forms that do not tell a failure in the message bar. */
  tellFailure?: (text: string) => void;
}

interface FormFrame extends Pick<CommonHeaderProps, 'titleEnd'> {
  title: string;
  /** SAVE, UPDATE, ADD ...: the button at the right end of the header. */
  action?: string;
  onAction?: () => void;
  /** Drawn before the button. */
  rightComponents?: ReactNode;
  /** Stays in sight below the fields, such as the totals that follow them. */
  footer?: ReactNode;
  /** The fields stand in the rows of a list, which scrolls by itself. */
  isList?: boolean;
  /** Back asks nothing: it is a filter, or whatever is entered counts at once. */
  losesNothing?: boolean;
}

/**
 * The screen that most screens derive from. It has a loading state (`BaseTabScreen`), a message bar and a blocking loader
 * (`MessageScreen`) and the fields of a form (`FieldScreen`); here stand its way back and how a form is sent.
 *
 *   interface Props extends ScreenProps<'PartyScreen'> { branches: Branch[] }
 *   interface State extends ScreenState { phone: FormField }
 *
 *   class PartyScreen extends BaseScreen<Props, State> {
 *     override state: State = { isLoading: true, phone: { value: '' } };
 *
 * One that overrides `componentDidMount` or `componentWillUnmount` calls the one of this class too.
 */
export class BaseScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends FieldScreen<Props, State> {
  /** What is to be called when the screen closes. */
  private ends: (() => void)[] = [];
  private wait?: Wait;
  /** Something is being sent: no other button or key of the form may send it as well. */
  protected isBusy = false;
  /** What has to end before the form is sent: see `sendAfter`. */
  private preparing?: Promise<unknown>;
  protected hasClosed = false;
  /** Stands for what is being entered: see `createOnce`. */
  protected sentForm = {};
  /** Names the form to whoever has left it before it was sent. */
  protected formTitle = '';
  /** What is entered while something is on its way is the next entry, and not a change that would be lost. */
  protected readonly takesNextEntry: boolean = false;

  /** The screen's own answer to Back, by the arrow as by the key; a screen without one closes. */
  handleBackClickEvent?(): void;

  /** The screen comes up again: what it shows may have been changed over it, also where the answer to that got lost. */
  protected onReturn?(): void;

  override componentDidMount() {
    this.hasClosed = false;
    const { state, addListener } = this.props.navigation;
    this.ends = [
      setBackRule(state.id, this.answerBack),
      holdPage(() => this.hasEntries()),
      addListener('didFocus', () => this.onReturn?.()).remove,
    ];
  }

  override componentWillUnmount() {
    this.hasClosed = true;
    this.ends.forEach((end) => end());
    this.wait?.end();
  }

  /** Whoever leaves by a slip of the finger would enter all of it again. What is on its way to the backend is not lost. */
  private answerBack = (close: () => void) => {
    const leave = () => (this.handleBackClickEvent ? this.handleBackClickEvent() : close());
    // What has not been sent yet is not sent behind the question either.
    if (this.preparing) this.setBusy(false);
    if (this.isBusy || !this.hasEntries()) return leave();
    showAlert(AppStrings.leaveForm, AppStrings.leaveFormText, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: leave },
    ]);
  };

  /** Does nothing once the screen has closed or is covered: a late `onHide` must not close the screen below. */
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
   * Sends a form. Its buttons take no tap until the screen has gone back, or until the message bar shows the failure
   * or, when the form stays open, the success.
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
      tellFailure,
    }: SendOptions<Result>,
  ) {
    if (this.isBusy) return;
    const typedIn = this.takesNextEntry ? null : focusedInput();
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
        if (staysOpen) this.endEntries();
      },
      onFailure: (message) => {
        const text = failure || message || ErrorTexts.somethingWentWrong;
        // A wrong password is corrected at once.
        this.setBusy(false, () => this.props.navigation.isFocused() && typedIn?.focus());
        // Whoever has not waited for it hears it on the screen that they are on by then, with the name of the form.
        if (this.hasClosed) showMessageInView([this.formTitle, text].filter(Boolean).join(': '));
        else (tellFailure ?? this.showErrorUI)(text);
      },
    });
  }

  /**
   * For what has to end before the form is checked and sent, such as the look-up of the field typed last. The form's
   * buttons take no tap meanwhile; then `next` finds the state as the work has left it, and gets what that has brought.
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
    if (isBusy && !this.takesNextEntry) Keyboard.dismiss();
    this.wait?.end();
    this.wait = isBusy ? this.waitForAnswer() : undefined;
    this.setState((state) => ({ ...state, isSending: isBusy, isAnswerLate: false }), onSet);
  }

  /** On a dead line Back leads to what has been entered, which can then be sent again. */
  private waitForAnswer(): Wait {
    const { stop, end } = beginWaiting();
    let endOffer: (() => void) | undefined;
    const timer = setTimeout(() => {
      endOffer = overlayOpened(stop, this.props.navigation.isFocused);
      this.setState({ isAnswerLate: true });
    }, PATIENCE);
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
        {this.renderNoAnswer()}
        {super.renderMesssageBarAlert()}
      </>
    );
  }

  /** A sheet covers the lower edge of its screen: one that sends what it holds draws this last. */
  protected renderNoAnswer() {
    return this.state.isAnswerLate && <NoAnswerYet onStop={() => this.wait?.stop()} />;
  }

  /** A screen that is covered when it has done its work goes as soon as it comes up again. */
  leave = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) return navigation.goBack();
    this.ends.push(navigation.addListener('didFocus', this.goBack).remove);
  };

  /** Holds the fields of a form. Without it, Back throws away what has been entered. */
  protected renderFields(fields: ReactNode) {
    return (
      <FormBody
        isSending={this.state.isSending && !this.takesNextEntry}
        onFocus={this.touch}
        onStartShouldSetResponderCapture={this.touch}
        style={styles.form}
      >
        {fields}
      </FormBody>
    );
  }

  /** A form under its header, whose button shows a spinner while the form is being sent. */
  renderForm(
    { title, titleEnd, action, onAction, rightComponents, footer, isList, losesNothing }: FormFrame,
    fields: ReactNode,
    overlays?: ReactNode,
  ) {
    this.formTitle = title;
    const held = isList ? fields : <FormScrollView footer={footer}>{fields}</FormScrollView>;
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
        {losesNothing ? held : this.renderFields(held)}
        {overlays}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: AppColors.white },
});
