import { upperFirst } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import { navigationActions } from '@/navigation/navigationActions';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { requestCameraPermission } from '@/services/permissions';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getSelectedItemForSearchResultRow } from '@/vouchers/model/drafts/lineSelection';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '@/vouchers/model/types';
import {
  isCreditDebitVoucher,
  isTypeOfPurchaseOrSale,
  type VoucherTypeKey,
} from '@/vouchers/model/voucherConfigurator';
import { type NewLine, newLine, startLine } from '../newLine';
import { BarcodeReader } from '../components/BarcodeReader';
import { DuplicateLineDialog } from '../components/DuplicateLineDialog';
import { findGroupOfItem, refreshTaxes } from '../findGroupOfItem';
import { searchCredentials } from '../hostedItemSearch';
import { itemSearchActions } from '../itemSearchActions';
import { isLeftToReturn, returnableItems, searchReturnable } from '../returnableItems';
import type { InventoryItem } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    BarcodeScannerScreen: { voucherType: VoucherTypeKey };
  }
}

/** A barcode that the camera has not seen for this long counts as a new scan. */
const OUT_OF_SIGHT_MS = 1000;

interface Props extends ScreenProps<'BarcodeScannerScreen'> {
  dispatch: AppDispatch;
  bill: PurchaseSalesVoucherDraft;
  note: CreditDebitNoteVoucherDraft;
  canSearch: boolean;
}

interface State extends ScreenState {
  hasCamera: boolean;
  /** A scanned barcode that no item has. */
  unknownBarcode?: string;
  /** A new line for an item that the voucher already has. The user is asked what to do with it. */
  duplicateLine?: NewLine;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, hasCamera: false };

  private voucherType = this.getNavigationParam('voucherType');
  /** True from a scan until the user has dealt with it, as the camera keeps reading the same barcode. */
  private isPaused = false;
  private lastRead = { barcode: '', seenAt: 0 };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch, canSearch } = this.props;
    if (!canSearch) dispatch(companiesActions.getAlgoliaToken());
    dispatch(refreshTaxes());
    void requestCameraPermission({
      cbSuccess: () => this.setState({ hasCamera: true }),
      cbFailure: () => showAlert('', AppStrings.barcodePermission),
    });
  }

  override render() {
    const { unknownBarcode, hasCamera } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader enableBackButton navigation={this.props.navigation} title={AppStrings.barcodeScanner} />
        <BarcodeReader hasCamera={hasCamera} onRead={this.onBarcodeScan} />
        <View style={styles.bar}>
          <TextLabel text={`${AppStrings.selectedItem} (${this.lines.length})`} />
          <Touchable accessibilityRole="button" onPress={this.goBack} style={styles.done}>
            <TextLabel style={styles.doneText} text={upperFirst(AppStrings.done)} />
          </Touchable>
        </View>
        {unknownBarcode !== undefined && (
          <ConfirmDialog
            cancelLabel=""
            message={`Item with Barcode ${unknownBarcode} not found`}
            okLabel="Ok"
            onOkPress={this.resumeScanning}
            title={AppStrings.itemNotFound}
            visible
          />
        )}
        {this.renderQuestion()}
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private get lines() {
    if (isCreditDebitVoucher(this.voucherType)) return this.props.note.items;
    return isTypeOfPurchaseOrSale(this.voucherType) ? this.props.bill.items : [];
  }

  private renderQuestion() {
    const { duplicateLine } = this.state;
    const line = duplicateLine && getSelectedItemForSearchResultRow(this.lines, duplicateLine);
    if (!line) return null;
    return (
      <DuplicateLineDialog
        dispatch={this.props.dispatch}
        line={line}
        newLine={duplicateLine}
        onClose={this.resumeScanning}
        onFailure={this.fail}
        onNewLine={this.openLine}
        onUpdated={this.goBack}
        voucherType={this.voucherType}
      />
    );
  }

  private resumeScanning = () => {
    this.isPaused = false;
    this.setState({ unknownBarcode: undefined, duplicateLine: undefined });
  };

  private onBarcodeScan = (barcode: string) => {
    const { lastRead } = this;
    // After closing a message about this barcode, the user may still be pointing the camera at it.
    if (barcode === lastRead.barcode && Date.now() - lastRead.seenAt < OUT_OF_SIGHT_MS) {
      lastRead.seenAt = Date.now();
      return;
    }
    if (this.isPaused || !this.props.navigation.isFocused()) return;
    this.lastRead = { barcode, seenAt: Date.now() };
    if (isCreditDebitVoucher(this.voucherType)) this.findReturned(barcode);
    else if (isTypeOfPurchaseOrSale(this.voucherType)) this.findItem(barcode);
  };

  /** A note can only return lines of its bill, so the barcode is looked up among them. */
  private findReturned(barcode: string) {
    const { note } = this.props;
    const sold = searchReturnable(returnableItems(note.referenceVoucher?.items), barcode, true, {});
    const item = sold.find((line) => isLeftToReturn(line, note)) ?? sold.at(0);
    if (item) this.openLine(startLine(item));
    else this.showUnknownBarcode(barcode);
  }

  private findItem(barcode: string) {
    const { dispatch } = this.props;
    this.isPaused = true;
    this.showMessageLoader();
    dispatch(
      itemSearchActions.findItemByBarcode({
        barcode,
        onSuccess: (item) => {
          if (item) return void this.pick(item);
          this.hideMessageLoader();
          this.showUnknownBarcode(barcode);
        },
        onFailure: this.fail,
      }),
    );
  }

  private async pick(item: InventoryItem) {
    const { reply: group, failure } = await this.props.dispatch(findGroupOfItem(item));
    if (!group) return this.fail(failure);
    this.hideMessageLoader();
    const { voucherType } = this;
    const line = newLine(item, { voucherType, group, salesDiscounts: this.props.bill.salesDiscounts });
    if (getSelectedItemForSearchResultRow(this.lines, line)) this.setState({ duplicateLine: line });
    else this.openLine(line);
  }

  private openLine = (item: NewLine) => {
    this.resumeScanning();
    this.props.dispatch(
      navigationActions.showEditVoucherSpecificItemsDetails({
        item,
        fromScreen: 'BarcodeScannerScreen',
        isCreatingNewItem: false,
        voucherType: this.voucherType,
      }),
    );
  };

  private showUnknownBarcode(unknownBarcode: string) {
    this.isPaused = true;
    this.setState({ unknownBarcode });
  }

  /** Stops scanning until the message has gone, as the same barcode would fail again. */
  private fail = (message: string) => {
    this.isPaused = true;
    this.endMessageLoader(message, this.resumeScanning);
  };
}

/** Scans barcodes to add items to the voucher that is being composed. */
export const BarcodeScannerScreen = connectScreen(
  ({ purchaseVoucherSummary, creditNoteVoucherSummary, companies }) => ({
    bill: purchaseVoucherSummary,
    note: creditNoteVoucherSummary,
    canSearch: searchCredentials(companies.alogliaConfig) !== undefined,
  }),
)(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: AppTheme.edge,
    backgroundColor: AppColors.footerBackground,
  },
  doneText: { color: AppTheme.textButtonColor },
  done: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 20 },
});
