import { StyleSheet, View } from 'react-native';
import { printPdf } from '@/platform/printPdf';
import { isWebLink } from '@/platform/webLink';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { IMoreMenuDropDown } from '@/ui/headers/IMoreMenuDropDown';
import { PdfPreviewView } from '../components/PdfPreviewView';
import type { VoucherPdfData } from '../model/mappers/mapPDFToStore';
import { voucherActions } from '../model/saved/voucherActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /** Some screens pass the id of their voucher as a list. */
    DocumentViewer: { pdfData: { voucherId?: string | (string | undefined)[] } };
  }
}

/** Milliseconds. The header has to disappear before the print dialog opens. */
const PRINT_DELAY_MS = 299;

interface Props extends ScreenProps<'DocumentViewer'> {
  dispatch: AppDispatch;
  pdfData?: VoucherPdfData;
}

interface State extends ScreenState {
  failure: string;
  isPrinting: boolean;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true, failure: '', isPrinting: false };

  private printTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.printTimer);
  }

  override render() {
    const { isLoading, failure, isPrinting } = this.state;
    return (
      <View style={styles.screen}>
        {!isPrinting && (
          <CommonHeader
            enableBackButton
            navigation={this.props.navigation}
            rightComponents={
              !failure && (
                <IMoreMenuDropDown dropDownData={[{ title: AppStrings.print, action: this.print }]} keyOfData="title" />
              )
            }
            title={AppStrings.preview}
          />
        )}
        {isLoading ? (
          this.renderLoaderView()
        ) : (
          <PdfPreviewView
            onFailure={() => this.setState({ failure: ErrorTexts.pdfFailure })}
            onRetry={this.reload}
            pdfError={failure}
            pdfURL={this.address}
          />
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private load() {
    const { dispatch } = this.props;
    const [voucherId = ''] = [this.getNavigationParam('pdfData').voucherId].flat();
    dispatch(voucherActions.clearPDFData());
    dispatch(
      voucherActions.convertToPDF({
        voucherId,
        onSuccess: this.hideLoader,
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  }

  private reload = () => {
    this.setState({ isLoading: true, failure: '' });
    this.load();
  };

  private get address(): string | undefined {
    const { pdfUrl = '' } = this.props.pdfData ?? {};
    return isWebLink(pdfUrl) ? pdfUrl : undefined;
  }

  private print = () => {
    const { address } = this;
    const { name = '' } = this.props.pdfData ?? {};
    if (this.state.isLoading || !address) return;
    this.setState({ isPrinting: true });
    this.printTimer = setTimeout(() => {
      void printPdf({ address, name, isWanted: this.props.navigation.isFocused })
        .catch(() => this.showErrorUI())
        .then(() => this.setState({ isPrinting: false }));
    }, PRINT_DELAY_MS);
  };
}

/** Shows a saved voucher as the PDF that the party gets, and prints it. */
export const DocumentViewer = connectScreen(({ voucher: { pdfData } }) => ({ pdfData }))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
