import type { InventoryRecord } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { addPartyDetailsActions } from '@/parties/addPartyDetailsActions';
import type { Party } from '@/parties/types';
import { showAlert } from '@/platform/showAlert';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import type { ScreenProps } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import { detailsSection, documentsSection, internalPurposeSection } from '../components/commonSections';
import { ItemsSection } from '../components/ItemsSection';
import { OtherChargesSection } from '../components/OtherChargesSection';
import { PartyDetailsSection } from '../components/PartyDetailsSection';
import { hasAddress, ShippingDetailsSection } from '../components/ShippingDetailsSection';
import type { VoucherSection } from '../components/VoucherSections';
import { findDiscountError } from '../model/drafts/findDiscountError';
import { getItemSummaryRowDetails } from '../model/drafts/lineSelection';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import { listOutdatedNotes } from '../model/returns/mapReferenceVoucher';
import type { VoucherListEntry } from '../model/saved/listTypes';
import type { SavingCallbacks } from '../model/saved/sendVoucher';
import type { PurchaseSalesVoucherDraft, ServerVoucher } from '../model/types';
import { isPurchaseRelatedVoucher, type PurchaseSalesVoucherKey } from '../model/voucherConfigurator';
import { connectVoucher } from './connectVoucher';
import { linkedTitle } from './summaryTitles';
import { type SummaryState, type VoucherSummaryParams, VoucherSummaryScreen } from './VoucherSummaryScreen';

const { VIEW, COMBINE } = AppConstants.VOUCHER_DETAIL_MODE;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PurchaseVoucherSummary: VoucherSummaryParams & {
      /** For a combined bill, this is the type of the bill, not of the vouchers that it was combined from. */
      voucherType: PurchaseSalesVoucherKey;
      voucherSubType?: string;
      /** The vouchers that the calling screen has merged into the draft. */
      vouchersToCombine?: VoucherListEntry[];
      parentVoucher?: Partial<PurchaseSalesVoucherDraft>;
      /** Called after estimations have been saved as a bill. */
      onSuccessCreation?: () => void;
    };
  }
}

interface Props extends ScreenProps<'PurchaseVoucherSummary'> {
  dispatch: AppDispatch;
  voucher: PurchaseSalesVoucherDraft;
  companyId: string;
  inventoryItems: InventoryRecord[];
}

interface State extends SummaryState {
  isPartyChangeAsked: boolean;
}

const edits = addPurchaseSalesVoucherActions;

const LINKED_TYPES = ['linked_sestimation', 'linked_schallan'];

/** Shown in the title bar of the section, because customers ask why they are billed more or less than quoted. */
const differenceFromQuoted = ({ billFinalAmount, quoted = billFinalAmount }: PurchaseSalesVoucherDraft) => {
  const more = roundOff(billFinalAmount - quoted);
  return more ? `Rs.${convertToCurrency(Math.abs(more))} ${more > 0 ? 'more' : 'less'} than quoted` : undefined;
};

class Screen extends VoucherSummaryScreen<Props, State> {
  override state: State = { ...this.openingState(), isPartyChangeAsked: false };

  protected override voucherType = this.getNavigationParam('voucherType');
  /** Sent with a new sale. It stays the same when the user has to try again. */
  private payloadId = `${Date.now()}${this.props.companyId}sales`;

  protected override get draft() {
    return this.props.voucher;
  }

  protected override loadingOptions = () => ({
    itemList: this.props.inventoryItems,
    parentVoucher: this.getNavigationParam('parentVoucher'),
  });

  protected override sections(): VoucherSection[] {
    const { voucher } = this.props;
    const { isEditing } = this.state;
    const { voucherType, mode, shown } = this;
    const { party, items, vouchersToCombine, voucherDetails } = voucher;
    const isCombined = vouchersToCombine.length > 0;
    return [
      {
        key: 'partyDetails',
        title: AppStrings.partyDetails,
        content: (
          <PartyDetailsSection
            canEdit={isEditing && !this.isPartyFixed()}
            onPress={this.onPartyDetailRowPress}
            partyResult={party}
          />
        ),
      },
      detailsSection(shown),
      {
        key: 'shippingDetails',
        title: AppStrings.navShippingDetails,
        isEmpty: !hasAddress(voucher.shippingAddress),
        content: (
          <ShippingDetailsSection
            canEdit={isEditing}
            onPress={isMainApp() ? this.onShippingDetailsPress : undefined}
            shippingResult={voucher.shippingAddress}
          />
        ),
      },
      {
        key: 'items',
        title: isCombined ? linkedTitle(vouchersToCombine) : 'Items',
        content: (
          <ItemsSection
            canEdit={isEditing}
            combineDetailData={
              isCombined
                ? { date: getDisplayFormat(voucherDetails.issueDate), totalVouchers: vouchersToCombine.length }
                : undefined
            }
            itemsData={items.length > 0 ? getItemSummaryRowDetails(items) : undefined}
            onPress={this.onItemsSectionRowPress}
            voucherMode={mode}
            voucherType={voucherType}
          />
        ),
      },
      {
        key: 'otherCharges',
        title: AppStrings.otherCharges,
        tag: differenceFromQuoted(voucher),
        content: (
          <OtherChargesSection
            canEdit={isEditing}
            onRefusal={this.showErrorUI}
            onSupplierGst={this.showSupplierGst}
            voucher={voucher}
            voucherType={voucherType}
          />
        ),
      },
      internalPurposeSection(shown),
      documentsSection(shown, { onFailure: this.showErrorUI, onUploading: this.onUploading }),
    ];
  }

  protected override renderDialogs() {
    const close = () => this.setState({ isPartyChangeAsked: false });
    return (
      <ConfirmDialog
        cancelLabel="Cancel"
        message={AppStrings.changingPartyPurchVoucher}
        okLabel="Ok"
        onCancelPress={close}
        onOkPress={() => {
          close();
          this.pickParty();
        }}
        title={AppStrings.partyChange}
        visible={this.state.isPartyChangeAsked}
      />
    );
  }

  protected override validationError() {
    const { voucher } = this.props;
    if (voucher.party && voucher.items.length === 0) return this.missingMessage(AppStrings.items);
    const discountError = findDiscountError(voucher);
    if (this.mode !== VIEW && !voucher.party) return `${AppStrings.partyDependencySaveError} `;
    return super.validationError() ?? discountError;
  }

  protected override saveDraft(callbacks: SavingCallbacks) {
    const { dispatch, voucher: voucherData } = this.props;
    const { voucherType, mode } = this;
    const { savePurchaseSalesVoucher, updatePurchaseSalesVoucher, convertEstimateNChallanVoucher } = edits;
    if (mode === COMBINE) {
      const { callback, failureCallback: onFailure, form } = callbacks;
      const onSuccess = () => callback?.();
      return dispatch(convertEstimateNChallanVoucher({ voucherData, onSuccess, onFailure, form }));
    }
    const saving = { voucherData, voucherType, ...callbacks };
    const voucherId = this.getNavigationParam('selectedVoucherId') ?? '';
    return dispatch(
      mode === VIEW
        ? updatePurchaseSalesVoucher({ ...saving, voucherId })
        : savePurchaseSalesVoucher({ ...saving, payloadId: this.payloadId }),
    );
  }

  protected override tellSaveFailure = undefined;

  protected override onSaved = (saved?: ServerVoucher) => {
    this.getNavigationParam('onSuccessCreation')?.();
    this.leave();
    const notes = saved ? listOutdatedNotes(saved).join(', ') : '';
    if (notes)
      showAlert(AppStrings.returnsOutdated, `What was given back with ${notes} ${AppStrings.returnsOutdatedText}`);
  };

  protected override recipient = () => {
    const { party, refAccountId } = this.props.voucher;
    return party && { partyId: party.id, accountId: refAccountId };
  };

  /** A bill that was combined from other vouchers keeps their party. */
  private isPartyFixed(): boolean {
    const subTypes = [this.getNavigationParam('voucherSubType'), this.props.voucher.subType];
    return this.mode === COMBINE || subTypes.some((subType) => subType && LINKED_TYPES.includes(subType));
  }

  private onPartyDetailRowPress = () => {
    const losesLines = isPurchaseRelatedVoucher(this.voucherType) && this.props.voucher.items.length > 0;
    if (losesLines) this.setState({ isPartyChangeAsked: true });
    else this.pickParty();
  };

  private pickParty() {
    const { dispatch } = this.props;
    const onRowSelect = (partyDetails: Party) =>
      dispatch(edits.addPartyDetails({ partyDetails, voucherType: this.voucherType }));
    const relationType = isPurchaseRelatedVoucher(this.voucherType) ? 'vendor' : 'customer';
    dispatch(navigationActions.showPartySearchScreen({ onRowSelect, relationType }));
  }

  private showSupplierGst = async () => {
    const { dispatch, navigation, voucher } = this.props;
    // Start editing, because new GST details of the supplier change the bill, which then has to be saved.
    if (!this.state.isEditing) this.onEdit();
    this.showMessageLoader();
    const partyId = voucher.party?.id ?? '';
    const { failure } = await dispatch(addPartyDetailsActions.updateAddPartyDetails({ partyId }));
    if (failure !== undefined) return this.endMessageLoader(failure);
    this.hideMessageLoader();
    if (!navigation.isFocused()) return;
    // Applies the supplier's new GST registration to the bill after the user has saved it.
    const onSaved = dispatch(edits.followParty({ voucherType: this.voucherType }));
    dispatch(navigationActions.showAddGstBillingDetails({ mode: AppStrings.edit, onSaved }));
  };

  private onShippingDetailsPress = () => {
    // A missing address can be added without pressing Edit first. The voucher then has to be saved.
    if (!this.state.isEditing) this.onEdit();
    const { dispatch, voucher } = this.props;
    const { voucherType } = this;
    dispatch(navigationActions.showAddShippingDetailsScreen({ shippingInfo: voucher.party?.shipping, voucherType }));
  };

  private onItemsSectionRowPress = () => {
    const { voucher } = this.props;
    if (isPurchaseRelatedVoucher(this.voucherType) && !voucher.party) {
      return this.showErrorUI(`${AppStrings.partyDependencyError} ${AppStrings.items}`);
    }
    void this.ensureBranchAndAccount(this.showItems);
  };

  private showItems = () => {
    const { dispatch } = this.props;
    const { voucherType } = this;
    dispatch(navigationActions.showVouchersItemsSummary({ voucherType, canEdit: this.state.isEditing }));
  };
}

/** Shows a sales or purchase voucher, estimation or challan: a new one, a saved one, or one combined from others. */
export const PurchaseVoucherSummary = connectVoucher(({ purchaseVoucherSummary, companies, companyLogin }) => ({
  voucher: purchaseVoucherSummary,
  companyId: companyLogin.selectedCompanyId,
  inventoryItems: companies.inventoryItems,
}))(Screen);
