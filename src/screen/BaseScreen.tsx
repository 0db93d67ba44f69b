import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { setBackRule } from '@/navigation/back';
import type { Navigation, RouteParams } from '@/navigation/types';
import { showFirstError } from '@/platform/showFirstError';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { FullScreenLoader } from '@/ui/feedback/FullScreenLoader';
import { type MessageCallbacks, showMessageInView, TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { FormListView } from '@/ui/fields/FormListView';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchNavButton } from '@/ui/headers/SearchNavButton';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import { failureOf, type FieldError, validate, type ValidationRule } from '@/utils/validation';
import type { FormCallbacks } from '@/services/task';
import { type AnyScreenProps, BaseTabScreen, type ScreenProps, type ScreenState } from './BaseTabScreen';

export type { ScreenProps, ScreenState } from './BaseTabScreen';

/** A form field as the screen's state holds it, under the field's name. */
export interface FormField<Value = string> {
  value: Value;
  error?: FieldError;
}

type ParamsIn<Props extends AnyScreenProps> =
  Props['navigation'] extends Navigation<infer Params> ? Params : RouteParams;

type FieldName<State> = {
  [Name in keyof State]-?: NonNullable<State[Name]> extends FormField<unknown> ? Name : never;
}[keyof State];

type FieldValue<State, Name extends keyof State> =
  NonNullable<State[Name]> extends FormField<infer Value> ? Value : never;

/** The fields that hold a text. */
type TextFieldName<State> = {
  [Name in keyof State]-?: NonNullable<State[Name]> extends FormField ? Name : never;
}[keyof State];

interface SendOptions<Result> {
  /** What the message bar says after a success. Without it the screen goes back at once. */
  success?: string;
  /** As soon as the message shows. */
  onSuccess?: (result: Result) => void;
  /** When the message has gone, or at once if `leavesAtOnce`. The screen goes back unless it is told otherwise here. */
  onDone?: () => void;
  /** The form is used again after a success: its buttons come back as the message shows, or at once without one. */
  staysOpen?: boolean;
  /**
   * For forms that are filled one after the other: nobody has to wait for the message, as the next screen shows it.
   */
  leavesAtOnce?: boolean;
  /** Shown whatever the failure says. */
  failure?: string;
  /** For forms that do not tell a failure in the message bar. */
  tellFailure?: (text: string) => void;
}

interface FormFrame {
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
}

/**
 * The screen that most screens derive from: loading state, message bar, blocking loader, route parameters and
 * form fields. A derived screen draws `renderMesssageBarAlert()` and `renderMessageLoader()` last in its root view.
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
> extends BaseTabScreen<Props, State> {
  IMsgAlert: TopMessageBar | null = null;
  IMsgLoader: FullScreenLoader | null = null;

  // Asked for while the screen showed its loading view, which has neither of the two.
  private waitingMessage?: () => void;
  private waitingLoader?: () => void;
  private removeBackRule?: () => void;
  private removeFocusListener?: () => void;
  /** Something is being sent. */
  protected isBusy = false;
  private hasClosed = false;
  /** Names the form to whoever has left it before it was sent. */
  protected formTitle = '';

  /** The screen's own answer to the back key; a screen without one leaves the key to the app. */
  handleBackClickEvent?(): void;

  override componentDidMount() {
    this.hasClosed = false;
    this.handleBackOnAndroid();
  }

  override componentWillUnmount() {
    this.hasClosed = true;
    this.removeBackRule?.();
    this.removeFocusListener?.();
  }

  handleBackOnAndroid() {
    if (!this.handleBackClickEvent) return;
    this.removeBackRule = setBackRule(this.props.navigation.state.id, () => this.handleBackClickEvent?.());
  }

  /** Does nothing once the screen has closed or is covered: a late `onHide` must not close the screen below. */
  goBack = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) navigation.goBack();
  };

  getNavigationParam<Name extends keyof ParamsIn<Props>>(name: Name): ParamsIn<Props>[Name] {
    return this.props.navigation.getParam(name as never) as ParamsIn<Props>[Name];
  }

  showIMessageAlert = (text?: string, { onShow, onHide }: MessageCallbacks = {}) => {
    const message = text || ErrorTexts.somethingWentWrong;
    if (this.IMsgAlert) return this.IMsgAlert.showMessageBar(message, { onShow, onHide });
    this.waitingMessage = () => this.IMsgAlert?.showMessageBar(message, { onHide });
    // Often it is what ends the loading view.
    onShow?.();
  };

  showErrorUI = this.showIMessageAlert;

  showMessageLoader = (text: string = AppStrings.pleaseWait) => {
    const show = () => this.IMsgLoader?.showLoader(text);
    if (this.IMsgLoader) show();
    else this.waitingLoader = show;
  };

  hideMessageLoader = () => {
    this.waitingLoader = undefined;
    this.IMsgLoader?.hideLoader();
  };

  /** Tells how what ran under the blocking loader has ended. */
  endMessageLoader = (text?: string, onHide?: () => void) =>
    this.showIMessageAlert(text, { onShow: this.hideMessageLoader, onHide });

  renderMesssageBarAlert() {
    return <TopMessageBar ref={this.keepMessageBar} />;
  }

  renderIMessageBarAlert() {
    return this.renderMesssageBarAlert();
  }

  renderMessageLoader() {
    return <FullScreenLoader ref={this.keepMessageLoader} />;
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

  /** Shows under the field why its value fails, or clears the error and goes on with `onValid`. */
  validation(rule: ValidationRule, value: unknown, fieldName: FieldName<State>, onValid?: () => void) {
    this.validationValue(
      rule,
      value,
      () => {
        this.updateError(false, '', false, fieldName);
        onValid?.();
      },
      (failure) => this.updateError(true, failure, false, fieldName),
    );
  }

  validationValue(rule: ValidationRule, value: unknown, onValid?: () => void, onInvalid?: (failure: string) => void) {
    const isAbsent = value === undefined || value === null;
    const unexplained = isAbsent ? AppStrings.error_cannot_be_empty : ErrorTexts.plzAddValuesProperly;
    validate(value, rule).then(
      () => onValid?.(),
      (failure?: string) => onInvalid?.(failure || unexplained),
    );
  }

  /** What a `TextField` needs of a form field. Its error goes when it is edited. */
  field(name: TextFieldName<State>) {
    const { value, error } = this.state[name] as FormField;
    return {
      text: value,
      error,
      onTextChange: (text: string) => this.setState((state) => ({ ...state, [name]: { value: text } })),
    };
  }

  /**
   * Fills in what a look-up has brought. Fields that the user has edited since it began, in the state `asked`, keep
   * their text.
   */
  fillIn(found: Partial<Record<TextFieldName<State>, FormField>>, asked: Readonly<State>, onFilled?: () => void) {
    const names = Object.keys(found) as TextFieldName<State>[];
    this.setState((state) => {
      const untouched = names.filter((name) => state[name] === asked[name]);
      return { ...state, ...Object.fromEntries(untouched.map((name) => [name, found[name]])) };
    }, onFilled);
  }

  /** Checks several fields at once and shows under each why it fails. */
  areValid(rules: Partial<Record<FieldName<State>, ValidationRule>>): boolean {
    const names = Object.keys(rules) as FieldName<State>[];
    const failures = names.map((name) => failureOf((this.state[name] as FormField<unknown>).value, rules[name]!));
    names.forEach((name, index) => this.updateError(failures[index] !== undefined, failures[index], false, name));
    const first = failures.find((failure) => failure !== undefined);
    if (first !== undefined) showFirstError(first);
    return first === undefined;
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
      leavesAtOnce = !success,
      failure,
      tellFailure,
    }: SendOptions<Result>,
  ) {
    if (this.isBusy) return;
    this.setBusy(true);
    ask({
      form: this,
      onSuccess: (result) => {
        if (leavesAtOnce) {
          if (staysOpen) this.setBusy(false);
          onDone?.();
          if (success) showMessageInView(success);
          onSuccess?.(result);
          return;
        }
        this.tellOutcome(success, {
          onShow: () => {
            if (staysOpen) this.setBusy(false);
            onSuccess?.(result);
          },
          onHide: onDone,
        });
      },
      onFailure: (message) => {
        const text = failure ?? message;
        if (!tellFailure || this.hasClosed) return this.tellOutcome(text, { onShow: () => this.setBusy(false) });
        this.setBusy(false);
        tellFailure(text || ErrorTexts.somethingWentWrong);
      },
    });
  }

  /** Whoever has not waited for it hears it on the screen that they are on by then, with the name of the form. */
  private tellOutcome(text: string | undefined, callbacks: MessageCallbacks) {
    if (!this.hasClosed) return this.showErrorUI(text, callbacks);
    callbacks.onShow?.();
    showMessageInView([this.formTitle, text || ErrorTexts.somethingWentWrong].filter(Boolean).join(': '));
  }

  /**
   * For what has to end before the form is checked and sent, such as the look-up of the field typed last. The form's
   * buttons take no tap meanwhile; then `next` finds the state as the work has left it.
   */
  sendAfter(work: Promise<boolean>, next: () => void) {
    if (this.isBusy) return;
    this.setBusy(true);
    void work.then((isGood) => this.setBusy(false, isGood ? next : undefined));
  }

  private setBusy(isBusy: boolean, onSet?: () => void) {
    this.isBusy = isBusy;
    this.setState((state) => ({ ...state, isSending: isBusy }), onSet);
  }

  /** A screen that is covered when it has done its work goes as soon as it comes up again. */
  leave = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) return navigation.goBack();
    this.removeFocusListener = navigation.addListener('didFocus', this.goBack).remove;
  };

  /** A form under its header, whose button shows a spinner while the form is being sent. */
  renderForm(
    { title, action, onAction, rightComponents, footer, isList }: FormFrame,
    fields: ReactNode,
    overlays?: ReactNode,
  ) {
    this.formTitle = title;
    // A key that is held down presses again before the screen has gone, and would enter everything twice.
    const act = () => {
      if (this.props.navigation.isFocused()) onAction?.();
    };
    return (
      <View style={styles.form}>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={
            <>
              {rightComponents}
              {action && (
                <NavBarTextButton isLoading={this.state.isSending} onPress={act} title={action.toUpperCase()} />
              )}
            </>
          }
          title={title}
        />
        {isList ? <FormListView>{fields}</FormListView> : <FormScrollView footer={footer}>{fields}</FormScrollView>}
        {overlays}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  updateError(hasError: boolean, text = '', showImage = false, fieldName: FieldName<State>) {
    this.setState((state) => ({
      ...state,
      [fieldName]: { ...state[fieldName], error: { hasError, text, showImage } },
    }));
  }

  updateValue<Name extends FieldName<State>>(value: FieldValue<State, Name>, fieldName: Name) {
    this.setState((state) => ({ ...state, [fieldName]: { ...state[fieldName], value } }));
  }

  private keepMessageBar = (bar: TopMessageBar | null) => {
    this.IMsgAlert = bar;
    if (!bar) return;
    this.waitingMessage?.();
    this.waitingMessage = undefined;
  };

  private keepMessageLoader = (loader: FullScreenLoader | null) => {
    this.IMsgLoader = loader;
    if (!loader) return;
    this.waitingLoader?.();
    this.waitingLoader = undefined;
  };
}

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: AppColors.white },
});
