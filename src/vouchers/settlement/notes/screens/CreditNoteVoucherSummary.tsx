import { navigationActions } from '@/navigation/navigationActions';
import { showAlert } from '@/platform/showAlert';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { detailsSection, documentsSection, internalPurposeSection } from '../../../components/commonSections';
import { ItemsSection } from '../../../components/ItemsSection';
import { NarrationField } from '../../../components/NarrationField';
import type { VoucherSection } from '../../../components/VoucherSections';
import { findReturnError } from '../../../model/returns/findReturnError';
import { getItemSummaryRowDetails } from '../../../model/drafts/lineSelection';
import type { SavingCallbacks } from '../../../model/saved/sendVoucher';
import type { CreditDebitNoteVoucherDraft } from '../../../model/types';
import type { NoteKey } from '../../../model/voucherConfigurator';
import { connectVoucher } from '../../../screens/connectVoucher';
import {
  type SummaryState,
  type VoucherSummaryParams,
  VoucherSummaryScreen,
} from '../../../screens/VoucherSummaryScreen';
import { addCreditNoteVoucherActions } from '../addCreditNoteVoucherActions';
import { ReferenceVoucherSection } from '../components/ReferenceVoucherSection';
import { ReturnTotals } from '../components/ReturnTotals';

const { VIEW } = AppConstants.VOUCHER_DETAIL_MODE;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CreditNoteVoucherSummary: VoucherSummaryParams & { voucherType: NoteKey };
  }
}

interface Props extends ScreenProps<'CreditNoteVoucherSummary'> {
  dispatch: AppDispatch;
  note: CreditDebitNoteVoucherDraft;
}

const edits = addCreditNoteVoucherActions;

class Screen extends VoucherSummaryScreen<Props, SummaryState> {
  override state = this.openingState();

  protected override voucherType = this.getNavigationParam('voucherType');

  protected override get draft() {
    return this.props.note;
  }

  protected override sections(): VoucherSection[] {
    const { note } = this.props;
    const { isEditing } = this.state;
    const { voucherType, shown } = this;
    return [
      {
        key: 'referenceNumber',
        title: AppStrings.referenceNumber,
        content: (
          <ReferenceVoucherSection
            canEdit={isEditing}
            onPress={this.onReferencePress}
            referenceVoucher={note.referenceVoucher}
            voucherType={voucherType}
          />
        ),
      },
      detailsSection(shown),
      {
        key: 'particulars',
        title: AppStrings.particulars,
        content: (
          <>
            <ItemsSection
              canEdit={isEditing}
              itemsData={note.items.length > 0 ? getItemSummaryRowDetails(note.items) : undefined}
              onPress={this.onItemsPress}
              voucherType={voucherType}
            />
            <ReturnTotals note={note} />
            <NarrationField canEdit={isEditing} narration={note.narration} voucherType={voucherType} />
          </>
        ),
      },
      internalPurposeSection(shown),
      documentsSection(shown, { onFailure: this.showErrorUI, onUploading: this.onUploading }),
    ];
  }

  protected override validationError() {
    return super.validationError() ?? findReturnError(this.props.note);
  }

  protected override saveDraft(callbacks: SavingCallbacks) {
    const { dispatch, note: voucherData } = this.props;
    const saving = { ...callbacks, voucherData, voucherType: this.voucherType };
    const voucherId = this.getNavigationParam('selectedVoucherId') ?? '';
    return dispatch(
      this.mode === VIEW
        ? edits.updateCreditDebitNoteVoucher({ ...saving, voucherId })
        : edits.saveCreditDebitNoteVoucher(saving),
    );
  }

  protected override recipient = () => {
    const { party, refAccountId } = this.props.note;
    return { partyId: party?.id || party?.refId, accountId: refAccountId };
  };

  private onReferencePress = () => {
    const { dispatch, note } = this.props;
    const { voucherType } = this;
    const pick = () => dispatch(navigationActions.showRefrenceNumberSearchScreen({ voucherType }));
    if (note.items.length === 0) return pick();
    showAlert(AppStrings.changeReference, AppStrings.changeReferenceText, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: pick },
    ]);
  };

  private onItemsPress = () => {
    if (this.props.note.referenceVoucher?.voucherNo) void this.ensureBranchAndAccount(this.openItems);
    else this.showFailureBanner(`${AppStrings.referenceDependencyError} ${AppStrings.items}`);
  };

  private openItems = () => {
    if (this.state.isEditing && !this.props.note.referenceVoucher?.items) this.loadReturnableItems();
    else this.showItems();
  };

  private showItems = () => {
    const { voucherType } = this;
    const canEdit = this.state.isEditing;
    this.props.dispatch(navigationActions.showVouchersItemsSummary({ voucherType, canEdit }));
  };

  /**
   * Loads the items of the bill before opening them. Needed if they are still loading or could not be loaded before.
   */
  private loadReturnableItems() {
    this.showMessageLoader();
    const { voucherType } = this;
    this.props.dispatch(
      edits.getItemsForReferenceVoucher({
        voucherType,
        onSuccess: () => {
          this.hideMessageLoader();
          this.showItems();
        },
        onFailure: this.endMessageLoader,
      }),
    );
  }
}

/** Shows a saved credit or debit note, or the form for a new one. A note returns goods of a bill. */
export const CreditNoteVoucherSummary = connectVoucher(({ creditNoteVoucherSummary }) => ({
  note: creditNoteVoucherSummary,
}))(Screen);
