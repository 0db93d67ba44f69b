import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { FullScreenLoader } from '@/ui/feedback/FullScreenLoader';
import { TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { type AnyScreenProps, BaseTabScreen, type ScreenProps, type ScreenState } from './BaseTabScreen';

/**
 * A screen with a message bar and a blocking loader. A derived screen renders `renderMesssageBarAlert()` and
 * `renderMessageLoader()` last in its root view.
 */
export class MessageScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends BaseTabScreen<Props, State> {
  IMsgAlert: TopMessageBar | null = null;
  IMsgLoader: FullScreenLoader | null = null;

  // While the screen shows its loading view, it has neither a message bar nor a loader. What should appear in them
  // waits here.
  private waitingMessage?: () => void;
  private waitingLoader?: () => void;

  showIMessageAlert = (text?: string, onHide?: () => void) => {
    const show = () => this.IMsgAlert?.showMessageBar(text || ErrorTexts.somethingWentWrong, onHide);
    if (this.IMsgAlert) show();
    else this.waitingMessage = show;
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

  /** Hides the blocking loader and shows a message about the result. */
  endMessageLoader = (text?: string, onHide?: () => void) => {
    this.hideMessageLoader();
    this.showIMessageAlert(text, onHide);
  };

  /** Hides the loading view and shows a message about the result. */
  endLoader = (text?: string) => {
    this.hideLoader();
    this.showIMessageAlert(text);
  };

  renderMesssageBarAlert() {
    return <TopMessageBar ref={this.keepMessageBar} />;
  }

  renderIMessageBarAlert() {
    return this.renderMesssageBarAlert();
  }

  renderMessageLoader() {
    return <FullScreenLoader ref={this.keepMessageLoader} />;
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
