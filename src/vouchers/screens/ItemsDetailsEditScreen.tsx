import { omit } from 'es-toolkit';
import { StyleSheet } from 'react-native';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { companyTask } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import { DiscountField } from '../components/DiscountField';
import { ItemInfoGrid } from '../components/ItemInfoGrid';
import { ItemsTotalsFooter } from '../components/ItemsTotalsFooter';
import { summaryTexts } from '../components/summaryTexts';
import type { VoucherLineItem } from '../model/calculation/types';
import { addCreditNoteVoucherActions } from '../settlement/notes/addCreditNoteVoucherActions';
import { whyUntaxed } from '../model/gstBusinessType';
import { previewLine } from '../model/drafts/previewLine';
import { billedPriceOf, findSameLine } from '../model/returns/returnedLines';
import { itemFactsApi } from '../model/itemFactsApi';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../model/types';
import { isCreditDebitVoucher, type VoucherTypeKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsDetailsEditScreen: {
      /** A line of the voucher, or a new one made from the item that the user has picked. */
      selectedItem: Omit<VoucherLineItem, 'qty'> & Partial<VoucherLineItem>;
      /**
       * Absent after a new item has been created. `SALES` is then used for all six sales and purchase types, which
       * share one draft.
       */
      voucherType?: VoucherTypeKey;
      editingItem?: boolean;
      /**
       * Set when the user has just created this item. The form of the new item then closes together with this screen.
       */
      isCreatingNewItem?: boolean;
      /** Set when the item was scanned. The scanner is then shown again for the next item. */
      fromScreen?: 'BarcodeScannerScreen';
    };
  }
}

interface Props extends ScreenProps<'ItemsDetailsEditScreen'> {
  dispatch: AppDispatch;
  bill: PurchaseSalesVoucherDraft;
  note: CreditDebitNoteVoucherDraft;
}

interface State extends ScreenState {
  quantity: FormField;
  price: FormField;
  discount: FormField;
  discountUnit: string;
  description: FormField;
  /** The item's stock in the whole company, once it has loaded. */
  stock?: number;
}

/** The fields only accept digits, signs and points, so any text with a digit is a number. */
const anyNumber = { validation: /\d/, error: '' };
const aboveZero = { validation: /[1-9]/, error: AppStrings.errQuantityZero };

/** Also accepts "0" and "0.", which the user types on the way to 0.5 metres. */
const BEGINNING_OF_QUANTITY = /^\d*\.?\d*$/;

const textOf = (value: unknown, absent = '') => String(value || absent);

class Screen extends BaseScreen<Props, State> {
  private voucherType = this.getNavigationParam('voucherType') ?? 'SALES';
  private isReturn = isCreditDebitVoucher(this.voucherType);
  private isEditing = this.getNavigationParam('editingItem') ?? false;
  private initialLine = this.getNavigationParam('selectedItem');
  private serialNo = this.openingSerialNo();
  private proposedQuantity = this.openingQuantity();

  override state: State = {
    isLoading: false,
    quantity: { value: this.proposedQuantity },
    price: { value: this.openingPrice() },
    discount: { value: textOf(this.initialLine.discountValue, '0') },
    discountUnit: textOf(this.initialLine.discountUnit, AppConstants.DISCOUNT_UNIT_PERCENT),
    description: { value: this.initialLine.description ?? '' },
  };

  override componentDidMount() {
    super.componentDidMount();
    const itemId = this.initialLine.itemId ?? this.initialLine.id;
    if (!this.showsStock || !itemId) return;
    void companyTask({
      ask: (companyId) => itemFactsApi.getItemQty({ companyId, itemId }),
      done: ({ qtySum }) => this.setState({ stock: qtySum }),
    });
  }

  protected override readonly nonFormState = ['stock'] as const;

  override render() {
    const { bill } = this.props;
    const { item, lineAmount, totalTax, totalAmount } = this.preview();
    return this.renderForm(
      {
        title: this.isReturn ? AppStrings.returnOfItemsNavTitle : AppStrings.navLineItemForVoucher,
        action: this.isEditing ? AppStrings.update : AppStrings.add,
        onAction: this.save,
        footer: (
          <ItemsTotalsFooter
            lineAmount={convertToCurrency(lineAmount)}
            taxNote={whyUntaxed(this.voucherType, { ...bill, items: [...bill.items, item] })}
            totalAmount={convertToCurrency(totalAmount)}
            totalTax={convertToCurrency(totalTax)}
          />
        ),
      },
      <>
        {this.renderItemInfo()}
        {this.isReturn ? this.renderQuantity(AppStrings.returnQuantity) : this.renderLineFields()}
        <TextLabel style={[summaryTexts.normal, styles.amount]} text={`Amount: Rs.${item.lineAmount}`} />
      </>,
    );
  }

  private get voucher() {
    return this.isReturn ? this.props.note : this.props.bill;
  }

  private openingSerialNo(): number {
    const { length } = this.voucher.items;
    return length === 0 ? 1 : Number(this.initialLine.serialNo) || length + 1;
  }

  /**
   * Of a broken quantity, such as a chain of 5.125 grams, all that is left is proposed.
   *
   * A credit or debit note has only one line for each line of the bill. When the user picks that line again, the
   * quantity starts with the one already on the note, plus one after a scan of whole pieces.
   */
  private openingQuantity(): string {
    if (this.isEditing) return textOf(this.initialLine.qty);
    if (!this.isReturn) return '1';
    const { items, referenceVoucher } = this.props.note;
    const left = Number(referenceVoucher?.left?.quantities[Number(this.initialLine.indexNo)]);
    const hasWholePieces = Number.isInteger(this.availableQty) && Number.isInteger(left);
    const returned = findSameLine(items, this.initialLine);
    if (returned) {
      const isNextPiece = hasWholePieces && this.getNavigationParam('fromScreen') === 'BarcodeScannerScreen';
      return String(Number(returned.qty) + (isNextPiece ? 1 : 0));
    }
    return !hasWholePieces && left > 0 ? String(left) : '1';
  }

  /**
   * Items whose price has never been entered are stored with a price of 0. It is not proposed, so that goods are only
   * given away if the user types "0".
   */
  private openingPrice(): string {
    const unitPrice = this.initialLine.unitPrice ?? '';
    const isProposed = !this.isEditing && !this.isReturn;
    return isProposed && Number(unitPrice) === 0 ? '' : String(unitPrice);
  }

  /** Challans and estimations show the line's quantity instead, credit and debit notes the billed one. */
  private get showsStock(): boolean {
    return this.voucherType === 'SALES' || this.voucherType === 'PURCHASE';
  }

  private get availableQty(): number {
    const { initialLine } = this;
    return Number(this.isReturn ? this.billedLine?.qty : (initialLine.availableQty ?? initialLine.qty)) || 0;
  }

  /** The line of the bill that is being returned. */
  private get billedLine(): VoucherLineItem | undefined {
    return this.isReturn ? findSameLine(this.props.note.referenceVoucher?.items, this.initialLine) : undefined;
  }

  private preview() {
    const { quantity, price, discount, discountUnit, description } = this.state;
    return previewLine(this.voucher, {
      // Otherwise the item's usual price would replace a price of 0.
      ...omit(this.initialLine, ['unitSellPrice']),
      serialNo: this.serialNo,
      qty: String(Number(quantity.value) || 0),
      price: price.value,
      unitPrice: price.value,
      discountValue: discount.value,
      discountUnit,
      description: description.value,
    });
  }

  /** While the stock is unknown, "-" is shown. The quantity of the line would look like the stock. */
  private shownQuantity(): string {
    if (!this.showsStock) return String(this.availableQty);
    return String(this.state.stock ?? this.initialLine.availableQty ?? '-');
  }

  private renderItemInfo() {
    const { billedLine } = this;
    const { name, itemName, unit = '', numericSkuBarcode, taxPercentage, hsn } = this.initialLine;
    const price = billedLine ? billedPriceOf(billedLine) : (this.initialLine.unitPrice ?? 0);
    return (
      <ItemInfoGrid
        availableQty={this.shownQuantity()}
        avgPrice={`Rs.${price}/${unit}`}
        hsnCode={hsn}
        itemName={name || itemName}
        numericSkuBarcode={textOf(numericSkuBarcode)}
        tax={`GST ${taxPercentage ?? 0}%`}
        voucherType={this.voucherType}
      />
    );
  }

  private renderQuantity(label: string) {
    const { quantity } = this.state;
    // The proposed quantity is selected at first, so the delete key has to remove it as a whole.
    const canBeEmptied = quantity.value.length === 1 || quantity.value === this.proposedQuantity;
    return (
      <TextField
        {...this.field('quantity')}
        accepts={(text) => (text === '' ? canBeEmptied : BEGINNING_OF_QUANTITY.test(text))}
        autoFocus
        keyboardType="numeric"
        onFocus={() => {
          // Keeps the error, because the field also gets the focus when its value has been refused.
          if (!(Number(quantity.value) > 0)) this.setState({ quantity: { ...quantity, value: '' } });
        }}
        onTextChange={this.changeQuantity}
        placeHolderText={label}
      />
    );
  }

  private renderLineFields() {
    return (
      <>
        <TextField
          editable={false}
          onTextChange={() => {}}
          placeHolderText={AppStrings.serialNumber}
          text={this.serialNo}
        />
        {this.renderQuantity(AppStrings.quantity)}
        <TextField {...this.field('price')} currency keyboardType="numeric" placeHolderText={AppStrings.price} />
        <DiscountField
          {...this.field('discount')}
          onUnitChange={(discountUnit) => this.setState({ discountUnit })}
          per={this.initialLine.unit}
          unit={this.state.discountUnit}
        />
        <TextField {...this.field('description')} placeHolderText={AppStrings.description} selectTextOnFocus />
      </>
    );
  }

  private changeQuantity = (value: string) => {
    const isTooMuch = this.isReturn && Number(value) > this.availableQty;
    const error = { hasError: isTooMuch, text: isTooMuch ? AppStrings.selectLessQuantity : '', showImage: false };
    this.setState({ quantity: { value, error } });
  };

  private save = () => {
    const { dispatch, navigation } = this.props;
    const { voucherType } = this;
    if (this.isReturn && Number(this.state.quantity.value) > this.availableQty) {
      return this.refuseField('quantity', AppStrings.selectLessQuantity);
    }
    const rules = this.isReturn ? {} : { price: anyNumber, discount: anyNumber };
    if (!this.areValid({ ...rules, quantity: aboveZero })) return;

    const { item } = this.preview();
    // Catches typing errors such as "105" for "10.5", which are easily missed among the other lines.
    if (!this.isReturn && Number(item.discountAmount) > Math.abs(Number(item.qtySellPrice))) {
      return this.refuseField('discount', AppStrings.errDiscountExceedsPrice);
    }
    dispatch(
      this.isReturn
        ? addCreditNoteVoucherActions.addItemToReturnsList({ item, voucherType })
        : addPurchaseSalesVoucherActions.addItemToSelectedList({ item, voucherType }),
    );
    navigation.pop(this.screensToClose());
  };

  /**
   * How many screens to close to return to the voucher's lines or to the scanner. The item search and the form of a new
   * item close too.
   */
  private screensToClose(): number {
    if (this.isEditing) return 1;
    if (this.getNavigationParam('isCreatingNewItem')) return 3;
    return this.getNavigationParam('fromScreen') === 'BarcodeScannerScreen' ? 1 : 2;
  }
}

/** Edits quantity, price and discount of one line of a voucher, or how much of a bill's line is returned. */
export const ItemsDetailsEditScreen = connectScreen(({ purchaseVoucherSummary, creditNoteVoucherSummary }) => ({
  bill: purchaseVoucherSummary,
  note: creditNoteVoucherSummary,
}))(Screen);

const styles = StyleSheet.create({
  amount: { marginHorizontal: AppTheme.edge, marginVertical: 15, textAlign: 'right' },
});
