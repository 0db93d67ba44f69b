import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import { validationRules } from '@/utils/validation';
import { SummaryRow } from '../../../components/SummaryRow';
import type { VoucherTransaction } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { addReceiptVoucherActions } from '../addReceiptVoucherActions';
import { AmountLeftFooter } from '../components/AmountLeftFooter';
import { VoucherTotal } from '../components/VoucherTotal';
import { getAgainstVoucherAmount, getPrefilledAmount } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AmountDueAgainstVoucherScreen: {
      voucherData: AgainstVoucherRow;
      /** What remains of the amount paid after the other selected vouchers. */
      amtLeftToBeRecorded: number;
      /** If true, the form starts with the `amount` of `voucherData`, or 0. Otherwise it proposes what remains. */
      editMode: boolean;
      fromSearch: boolean;
      /** Absent when opened from the voucher search, which doesn't know the amount paid. */
      transactionObj?: VoucherTransaction;
      voucherType: SettlementKey;
    };
  }
}

interface Props extends ScreenProps<'AmountDueAgainstVoucherScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  amount: FormField;
}

class Screen extends BaseScreen<Props, State> {
  private voucher = this.getNavigationParam('voucherData');
  private due = this.voucher.dueAmount ?? 0;

  override state: State = {
    isLoading: false,
    amount: {
      value: this.getNavigationParam('editMode')
        ? String(Number(this.voucher.amount) || 0)
        : getPrefilledAmount(
            this.getNavigationParam('voucherType'),
            this.voucher,
            this.getNavigationParam('amtLeftToBeRecorded'),
          ),
    },
  };

  override render() {
    const amount = Number(this.state.amount.value) || 0;
    return this.renderForm(
      {
        title: AppStrings.navAgainstVouchers,
        titleEnd: ` ${this.voucher.voucherNo ?? ''}`,
        action: AppStrings.navDone,
        onAction: this.done,
        footer: <AmountLeftFooter amountLeft={this.leftAfter(amount)} />,
      },
      <>
        <SummaryRow label={AppStrings.totalAmountVoucher}>
          <VoucherTotal voucher={this.voucher} />
        </SummaryRow>
        <SummaryRow
          label={AppStrings.amountDueForVoucher}
          value={`Rs. ${convertToCurrency(roundOff(this.due - amount))}`}
        />
        <TextField
          {...this.field('amount')}
          accepts={this.isWithinDue}
          currency
          keyboardType="numeric"
          leftSideImage={AppImages.MONEY_BAG}
          placeHolderText={AppStrings.amount}
          signed={this.due < 0}
        />
      </>,
    );
  }

  /**
   * What remains of the amount paid. A voucher of the opposite side, such as a credit note on a receipt, adds to it.
   */
  private leftAfter(amount: number): number {
    const settled = { ...this.voucher, amount };
    const change = getAgainstVoucherAmount(this.getNavigationParam('voucherType'), [settled]);
    return roundOff(this.getNavigationParam('amtLeftToBeRecorded') - change);
  }

  private isWithinDue = (text: string): boolean => {
    const rest = roundOff(this.due - (Number(text) || 0));
    if (this.due === 0) return false;
    // Another phone may have settled part of the voucher meanwhile, so that the amount is too high. Accept any lower
    // one, so that the user can delete it digit by digit.
    const isLower = Number(text) < Number(this.state.amount.value);
    return this.due > 0 ? rest >= 0 || isLower : rest < 0;
  };

  private done = () => {
    if (!this.areValid({ amount: validationRules.amount })) return;
    const amount = Number(this.state.amount.value);
    const paid = Number(this.getNavigationParam('transactionObj')?.receivedAmount);
    const isNothing = amount === 0 || (this.due > 0 && amount < 0);
    if (isNothing || (paid > 0 && this.leftAfter(amount) < 0)) return this.showErrorUI(AppStrings.amtExceeds);
    if (this.due === 0 || amount > this.due) return this.showErrorUI(AppStrings.dueAmtExceeds);

    const { dispatch, navigation } = this.props;
    dispatch(
      addReceiptVoucherActions.addRecordedVouchers({ ...this.voucher, amount, refVoucherType: this.voucher.type }),
    );
    // Also close the search below this screen.
    if (this.getNavigationParam('fromSearch')) navigation.pop(2);
    else this.goBack();
  };
}

/** Asks how much of one voucher a receipt or payment settles. */
export const AmountDueAgainstVoucherScreen = connectScreen()(Screen);
