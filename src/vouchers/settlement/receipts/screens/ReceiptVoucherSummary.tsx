import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { convertToCurrency } from '@/utils/format';
import { detailsSection, internalPurposeSection } from '../../../components/commonSections';
import { NarrationField } from '../../../components/NarrationField';
import { SummaryRow } from '../../../components/SummaryRow';
import type { VoucherSection } from '../../../components/VoucherSections';
import { CASH_BOX } from '../../../model/cashBox';
import { settlementDraft } from '../../../model/drafts/settlementDraft';
import type { ParticularMethod } from '../../../model/particularMethod';
import type { SavingCallbacks } from '../../../model/saved/sendVoucher';
import type { ReceiptPaymentVoucherDraft } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { connectVoucher } from '../../../screens/connectVoucher';
import {
  type SummaryState,
  type VoucherSummaryParams,
  VoucherSummaryScreen,
} from '../../../screens/VoucherSummaryScreen';
import { addReceiptVoucherActions } from '../addReceiptVoucherActions';
import { ParticularsSection } from '../components/ParticularsSection';
import { TransactionDetailsSection } from '../components/TransactionDetailsSection';

const { VIEW } = AppConstants.VOUCHER_DETAIL_MODE;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ReceiptVoucherSummary: VoucherSummaryParams & { voucherType: SettlementKey };
  }
}

interface Props extends ScreenProps<'ReceiptVoucherSummary'> {
  dispatch: AppDispatch;
  receiptVoucherSummary: ReceiptPaymentVoucherDraft;
  paymentsVoucherSummary: ReceiptPaymentVoucherDraft;
}

class Screen extends VoucherSummaryScreen<Props, SummaryState> {
  override state = this.openingState();

  protected override voucherType = this.getNavigationParam('voucherType');

  protected override get draft() {
    return settlementDraft(this.props, this.voucherType);
  }

  /** The amount is always the sum of the particulars, which may have changed since the transaction was entered. */
  private get transaction() {
    return { ...this.draft.transaction, receivedAmount: this.draft.billFinalAmount };
  }

  protected override sections(): VoucherSection[] {
    const { draft, transaction, voucherType, shown } = this;
    const { isEditing } = this.state;
    return [
      detailsSection(shown),
      ...(isEditing || transaction.transactionType
        ? [
            {
              key: 'transactionDetails',
              title: AppStrings.navTransactionDetails,
              content: (
                <TransactionDetailsSection
                  canEdit={isEditing}
                  onPress={this.onTransactionPress}
                  transaction={transaction}
                />
              ),
            },
          ]
        : []),
      {
        key: 'particulars',
        title: AppStrings.particulars,
        content: (
          <ParticularsSection
            AgainstVoucher={draft.AgainstVoucher}
            canEdit={isEditing}
            onAccount={draft.onAccount}
            onAdd={() => this.showParticular('ADD', 'onAccount', 0)}
            onPress={(method, index) => this.showParticular('Update', method, index)}
          />
        ),
      },
      {
        key: 'summary',
        title: AppStrings.summary,
        content: (
          <>
            <SummaryRow label={AppStrings.totalAmount} value={`Rs. ${convertToCurrency(draft.billFinalAmount)}`} />
            <NarrationField canEdit={isEditing} narration={draft.narration} voucherType={voucherType} />
          </>
        ),
      },
      internalPurposeSection(shown, { showInternalNotes: false, showSendReceipt: false }),
    ];
  }

  protected override validationError() {
    const { accountList, transaction } = this.draft;
    if (accountList.length === 0) return this.missingMessage(AppStrings.particulars);
    return (
      super.validationError() ??
      (transaction.transactionType ? undefined : this.missingMessage(AppStrings.navTransactionDetails))
    );
  }

  protected override saveDraft(callbacks: SavingCallbacks) {
    const saving = {
      ...callbacks,
      voucherData: { ...this.draft, transaction: this.transaction },
      voucherType: this.voucherType,
    };
    const { saveReceiptPaymentVoucher, updateReceiptPaymentVoucher } = addReceiptVoucherActions;
    const voucherId = this.getNavigationParam('selectedVoucherId') ?? '';
    return this.props.dispatch(
      this.mode === VIEW ? updateReceiptPaymentVoucher({ ...saving, voucherId }) : saveReceiptPaymentVoucher(saving),
    );
  }

  protected override recipient = () => ({ accountId: this.draft.refAccountId });

  private onTransactionPress = () => {
    const { draft, transaction, voucherType } = this;
    this.props.dispatch(
      navigationActions.showTransactionDetailScreen(
        transaction,
        voucherType,
        // A new voucher gets the cash box, but only once the accounts have loaded.
        draft.voucherDetails.accountType ?? CASH_BOX,
        draft.billFinalAmount,
      ),
    );
  };

  private showParticular(particularActionType: 'ADD' | 'Update', paymentsMethod: ParticularMethod, index: number) {
    const { voucherType } = this;
    this.props.dispatch(
      navigationActions.showParticularsScreen({ particularActionType, paymentsMethod, index, voucherType }),
    );
  }
}

/** Shows a saved receipt or payment, or the form for a new one. */
export const ReceiptVoucherSummary = connectVoucher(({ receiptVoucherSummary, paymentsVoucherSummary }) => ({
  receiptVoucherSummary,
  paymentsVoucherSummary,
}))(Screen);
