import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { detailsSection, documentsSection, internalPurposeSection } from '../../../components/commonSections';
import { ItemsSection } from '../../../components/ItemsSection';
import { NarrationField } from '../../../components/NarrationField';
import type { VoucherSection } from '../../../components/VoucherSections';
import type { SavingCallbacks } from '../../../model/saved/sendVoucher';
import type { JournalVoucherDraft } from '../../../model/types';
import { connectVoucher } from '../../../screens/connectVoucher';
import {
  type SummaryState,
  type VoucherSummaryParams,
  VoucherSummaryScreen,
} from '../../../screens/VoucherSummaryScreen';
import { journalVoucherActions } from '../journalVoucherActions';

const { VIEW } = AppConstants.VOUCHER_DETAIL_MODE;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    JournalVoucherSummary: VoucherSummaryParams;
  }
}

interface Props extends ScreenProps<'JournalVoucherSummary'> {
  dispatch: AppDispatch;
  journal: JournalVoucherDraft;
}

class Screen extends VoucherSummaryScreen<Props, SummaryState> {
  override state = this.openingState();

  protected override voucherType = this.getNavigationParam('voucherType');

  protected override get draft() {
    return this.props.journal;
  }

  protected override sections(): VoucherSection[] {
    const { journal } = this.props;
    const { isEditing } = this.state;
    const { voucherType, shown } = this;
    return [
      detailsSection(shown, { title: AppStrings.journalDetails, unfilledRowTitle: AppStrings.addJournalDetails }),
      {
        key: 'particulars',
        title: AppStrings.journals,
        content: (
          <>
            <ItemsSection
              canEdit={isEditing}
              itemsData={journal.accountList.length > 0 ? journal.accountList : undefined}
              onPress={this.onLinesPress}
              voucherType={voucherType}
            />
            <NarrationField canEdit={isEditing} narration={journal.narration} voucherType={voucherType} />
          </>
        ),
      },
      internalPurposeSection(shown, { showVerifiedBy: false, showSendReceipt: false }),
      documentsSection(shown, { onFailure: this.showErrorUI, onUploading: this.onUploading }),
    ];
  }

  protected override validationError() {
    const hasLines = this.props.journal.accountList.length > 0;
    return super.validationError() ?? (hasLines ? undefined : this.missingMessage(AppStrings.journals));
  }

  protected override saveDraft(callbacks: SavingCallbacks) {
    const { dispatch, journal: voucherData } = this.props;
    const saving = { ...callbacks, voucherData, voucherType: this.voucherType };
    const { saveJournalVoucher, updateJournalVoucher } = journalVoucherActions;
    const voucherId = this.getNavigationParam('selectedVoucherId') ?? '';
    return dispatch(this.mode === VIEW ? updateJournalVoucher({ ...saving, voucherId }) : saveJournalVoucher(saving));
  }

  /** A journal has no party. The user chooses on the share screen who gets it. */
  protected override recipient = () => ({});

  protected override onDeletedOrLocked = () => {
    // The voucher has been deleted or locked. Block the form until the screen closes.
    this.change({ isSending: true });
    this.showErrorUI('Succesfully Updated', this.leave);
  };

  private onLinesPress = () => {
    const { dispatch, journal } = this.props;
    const { voucherType } = this;
    const { showVouchersItemsSummary, showAddJournalEntryScreen } = navigationActions;
    dispatch(
      journal.accountList.length > 0
        ? showVouchersItemsSummary({ voucherType, canEdit: this.state.isEditing })
        : showAddJournalEntryScreen({ voucherType, data: undefined, indexToAdd: 0 }),
    );
  };
}

/** Shows a saved journal, or the form for a new one. */
export const JournalVoucherSummary = connectVoucher(({ journalVoucherReducer }) => ({
  journal: journalVoucherReducer,
}))(Screen);
