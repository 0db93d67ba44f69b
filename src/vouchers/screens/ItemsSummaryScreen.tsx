import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Branch } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { blockTaps } from '@/platform/blockTaps';
import type { RowListHandle } from '@/platform/rowListTypes';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { CommonList } from '@/ui/lists/CommonList';
import { firstCharCapital } from '@/utils/format';
import { AddLineLinks } from '../components/AddLineLinks';
import { CombinedLineList } from '../components/CombinedLineList';
import { ItemsEmptyView } from '../components/ItemsEmptyView';
import { ItemsTotalsFooter } from '../components/ItemsTotalsFooter';
import { JournalEntryList } from '../components/JournalEntryList';
import { LineItemRow } from '../components/LineItemRow';
import type { VoucherLineItem } from '../model/calculation/types';
import { addCreditNoteVoucherActions } from '../settlement/notes/addCreditNoteVoucherActions';
import { whyUntaxed } from '../model/gstBusinessType';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { VoucherListEntry } from '../model/saved/listTypes';
import type {
  CreditDebitNoteVoucherDraft,
  JournalVoucherDraft,
  PurchaseSalesVoucherDraft,
  VoucherAccountLine,
} from '../model/types';
import { isCreditDebitVoucher, isJournal, type VoucherTypeKey } from '../model/voucherConfigurator';
import { linkedTitle } from './summaryTitles';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsSummaryScreen: { voucherType: VoucherTypeKey; canEdit?: boolean };
  }
}

/** Lets the user see the removed voucher disappear from the list before the others are merged again. */
const MERGE_DELAY_MS = 399;

/**
 * Milliseconds to wait before scrolling. A list that was covered by another screen needs them to render its new rows.
 */
const SETTLING_MS = 300;

interface Props extends ScreenProps<'ItemsSummaryScreen'> {
  dispatch: AppDispatch;
  bill: PurchaseSalesVoucherDraft;
  note: CreditDebitNoteVoucherDraft;
  journal: JournalVoucherDraft;
  branches: Branch[];
}

const { mergeEstimation, removeItemFromSelectedList, removeLinkedVoucher, resetLinkedVouchers } =
  addPurchaseSalesVoucherActions;

const serialNoOf = ({ serialNo }: VoucherLineItem) => String(serialNo);

const titleOf = (voucherType: VoucherTypeKey, canEdit: boolean) => {
  if (isJournal(voucherType)) return canEdit ? AppStrings.navAddJournal : AppStrings.journalDetails;
  if (!canEdit) return firstCharCapital(AppStrings.items);
  return isCreditDebitVoucher(voucherType) ? AppStrings.addReturnOfItems : AppStrings.addLine;
};

class Screen extends BaseScreen<Props> {
  private voucherType = this.getNavigationParam('voucherType');
  private canEdit = this.getNavigationParam('canEdit') ?? false;
  private linkedAtOpening = this.linkedVouchers;
  private mergeTimer?: ReturnType<typeof setTimeout>;

  private list = createRef<RowListHandle>();
  /** The number of lines before the user went to add one. Otherwise infinite, so that the list doesn't scroll. */
  private linesBefore = Infinity;
  private scrollTimer?: ReturnType<typeof setTimeout>;

  protected override onReturn = () => this.showAddedLine();

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.mergeTimer);
    clearTimeout(this.scrollTimer);
  }

  /** Restores the linked vouchers that were removed on this screen. Only DONE keeps the change. */
  override handleBackClickEvent = () => {
    const before = this.linkedVouchers;
    if (before.length === this.linkedAtOpening.length) return this.goBack();

    const { dispatch } = this.props;
    dispatch(resetLinkedVouchers(this.linkedAtOpening, this.voucherType));
    this.merge(this.linkedAtOpening, {
      onSuccess: this.goBack,
      onFailure: () => {
        dispatch(resetLinkedVouchers(before, this.voucherType));
        this.showErrorUI('Failed to reset');
      },
    });
  };

  override render() {
    const { voucherType, canEdit } = this;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={canEdit && <NavBarTextButton onPress={this.goBack} title={AppStrings.done.toUpperCase()} />}
          title={titleOf(voucherType, canEdit)}
        />
        {isJournal(voucherType) ? (
          <JournalEntryList canEdit={canEdit} journal={this.props.journal} onOpen={this.openJournalEntry} />
        ) : (
          this.renderItems()
        )}
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private get voucher() {
    return isCreditDebitVoucher(this.voucherType) ? this.props.note : this.props.bill;
  }

  private get linkedVouchers(): VoucherListEntry[] {
    return this.voucher === this.props.bill ? this.props.bill.vouchersToCombine : [];
  }

  private renderItems() {
    const { items, billLineAmountSum, billTaxAmount, billFinalAmount } = this.voucher;
    return (
      <>
        {this.linkedVouchers.length > 0 ? (
          <CombinedLineList
            canEdit={this.canEdit}
            lines={items}
            onVoucherDelete={this.onLinkedVoucherDeletePress}
            title={linkedTitle(this.linkedVouchers)}
            vouchers={this.linkedVouchers}
          />
        ) : (
          <CommonList
            data={items}
            footerComponent={items.length > 0 ? this.renderLinks : undefined}
            keyExtractor={serialNoOf}
            listRef={this.list}
            renderEmptyList={this.canEdit ? this.renderEmpty : undefined}
            renderItem={this.renderLine}
            rowHeight={65}
            style={styles.list}
          />
        )}
        <ItemsTotalsFooter
          lineAmount={billLineAmountSum}
          taxNote={whyUntaxed(this.voucherType, this.props.bill)}
          totalAmount={billFinalAmount}
          totalTax={billTaxAmount}
        />
      </>
    );
  }

  /**
   * Scrolls to the end after a line has been added. The links below the last line are then within reach for the next
   * one.
   */
  private showAddedLine = () => {
    const isAdded = this.voucher.items.length > this.linesBefore;
    this.linesBefore = Infinity;
    if (isAdded) this.scrollTimer = setTimeout(() => this.list.current?.scrollToEnd(), SETTLING_MS);
  };

  private renderLine = ({ item }: { item: VoucherLineItem }) => (
    <LineItemRow
      item={item}
      onItemDelete={this.canEdit ? this.onItemDelete : undefined}
      onPress={this.canEdit ? this.showEditItemScreen : undefined}
    />
  );

  private renderLinks = () =>
    this.canEdit ? (
      <AddLineLinks onAddLinePress={this.onAddLinePress} onBarcodeAddLinePress={this.onBarcodeAddLinePress} />
    ) : null;

  private renderEmpty = () => (
    <ItemsEmptyView
      onBarcodeItemButtonPress={this.onBarcodeAddLinePress}
      onNewInventoryItemButtonPress={this.onAddLinePress}
      voucherType={this.voucherType}
    />
  );

  private onAddLinePress = () => {
    const { voucherType } = this;
    this.linesBefore = this.voucher.items.length;
    this.props.dispatch(
      navigationActions.showInventoryItemsSearch({ voucherType, isItemSearch: false, forAllItems: true }),
    );
  };

  private openJournalEntry = (data?: VoucherAccountLine) => {
    const { dispatch, journal } = this.props;
    dispatch(
      navigationActions.showAddJournalEntryScreen({
        voucherType: this.voucherType,
        data,
        indexToAdd: journal.accountList.length,
      }),
    );
  };

  private onBarcodeAddLinePress = () => {
    this.linesBefore = this.voucher.items.length;
    this.props.dispatch(navigationActions.showBarcodeScannerScreen({ voucherType: this.voucherType }));
  };

  private showEditItemScreen = (item: VoucherLineItem) => {
    this.props.dispatch(
      navigationActions.showEditVoucherSpecificItemsDetails({
        item,
        isCreatingNewItem: false,
        voucherType: this.voucherType,
        editingItem: true,
      }),
    );
  };

  private onItemDelete = ({ id: itemId, serialNo }: VoucherLineItem) => {
    const { dispatch } = this.props;
    const line = { itemId, serialNo, voucherType: this.voucherType };
    dispatch(
      isCreditDebitVoucher(this.voucherType)
        ? addCreditNoteVoucherActions.removeItemFromReturnsList(line)
        : removeItemFromSelectedList(line),
    );
    // The next line moves up under the finger. A second tap must not delete it too.
    blockTaps();
  };

  private onLinkedVoucherDeletePress = (id: string) => {
    const { dispatch } = this.props;
    const before = this.linkedVouchers;
    const onSuccess = () => {
      this.showMessageLoader();
      this.mergeTimer = setTimeout(
        () =>
          this.merge(this.linkedVouchers, {
            onFailure: (message) => {
              // The draft still has the removed voucher's lines, so link it again. Otherwise it would be billed without
              // a link.
              dispatch(resetLinkedVouchers(before, this.voucherType));
              this.showErrorUI(message);
            },
          }),
        MERGE_DELAY_MS,
      );
    };
    dispatch(removeLinkedVoucher({ id, voucherType: this.voucherType, onSuccess }));
  };

  private merge(vouchersToCombine: VoucherListEntry[], { onSuccess, onFailure }: Callbacks) {
    const { dispatch, branches } = this.props;
    this.showMessageLoader();
    dispatch(
      mergeEstimation({
        vouchersToCombine,
        voucherBranch: vouchersToCombine[0]?.iBranchId ?? '',
        companyBranches: branches,
        onSuccess: () => {
          this.hideMessageLoader();
          onSuccess?.();
        },
        onFailure: (message) => {
          this.hideMessageLoader();
          onFailure?.(message);
        },
      }),
    );
  }
}

/** Lists the lines of a voucher: items, returned items, or the accounts of a journal. */
export const ItemsSummaryScreen = connectScreen(
  ({ purchaseVoucherSummary, creditNoteVoucherSummary, journalVoucherReducer, companies }) => ({
    bill: purchaseVoucherSummary,
    note: creditNoteVoucherSummary,
    journal: journalVoucherReducer,
    branches: companies.branches,
  }),
)(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  list: { flex: 1 },
});
