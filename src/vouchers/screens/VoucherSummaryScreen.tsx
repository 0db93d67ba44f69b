import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import { blockTaps } from '@/platform/blockTaps';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenState } from '@/screen/BaseScreen';
import type { AnyScreenProps } from '@/screen/BaseTabScreen';
import { reasons } from '@/services/errors';
import type { AppDispatch } from '@/services/state';
import type { Outcome } from '@/services/task';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { getReconcileDropdown } from '@/ui/headers/getReconcileDropdown';
import { NavBarIconButton } from '@/ui/headers/NavBarIconButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { AppImages } from '@/ui/images/AppImages';
import { ListFailure } from '@/ui/lists/ListFailure';
import { ErrorBanner } from '../components/ErrorBanner';
import { SavedVoucherMenu, type VoucherRecipient } from '../components/SavedVoucherMenu';
import type { ShownVoucher } from '../components/commonSections';
import { amountOf, totalTextOf } from '../components/voucherRowTexts';
import { type VoucherSection, VoucherSections } from '../components/VoucherSections';
import { closeDraft, openDraft } from '../model/drafts/openDrafts';
import { setDefaultVoucherDetails } from '../model/drafts/setDefaultVoucherDetails';
import type { WantedVoucher } from '../model/saved/loadSavedVoucher';
import type { SavingCallbacks } from '../model/saved/sendVoucher';
import { isNarrowed } from '../model/saved/voucherListQuery';
import { voucherActions } from '../model/saved/voucherActions';
import { reloadVoucherLists } from '../model/saved/voucherListActions';
import type { ServerVoucher } from '../model/types';
import { isJournal, type VoucherTypeKey } from '../model/voucherConfigurator';
import { ensureFinancialYear } from './ensureFinancialYear';
import { summaryTitle } from './summaryTitles';

const { CREATE, VIEW, COMBINE } = AppConstants.VOUCHER_DETAIL_MODE;
const FAILURE_SHOWN_MS = 5000;

/** The parameters that the summary screens of all voucher types share. */
export interface VoucherSummaryParams {
  mode: ValueOf<'VOUCHER_DETAIL_MODE'>;
  voucherType: VoucherTypeKey;
  /** Set only for saved vouchers, like the two fields below. */
  selectedVoucherId?: string;
  voucherNo?: string;
  /** In the party app: the id of the share that gives the user access to the voucher. */
  sharedStatusId?: string;
}

export interface SummaryProps extends AnyScreenProps {
  navigation: AnyScreenProps['navigation'] & {
    getParam: <Name extends keyof VoucherSummaryParams>(name: Name) => VoucherSummaryParams[Name];
  };
  dispatch: AppDispatch;
}

export interface SummaryState extends ScreenState {
  isEditing: boolean;
  /** The saved voucher could not be loaded. */
  hasFailed: boolean;
  /** Why the voucher could not be loaded, for example because the business has withdrawn access. */
  loadingFailure?: string;
  isUploading: boolean;
  /** An error, such as why the voucher was not saved. Shown in a banner above its sections. */
  failure?: string;
}

/**
 * The summary screen of a voucher of any type. It starts or loads the voucher, lets the user edit it, saves it only
 * once however often they tap, and clears the draft when it closes. Derived screens define the sections and how the
 * draft is sent.
 */
export abstract class VoucherSummaryScreen<Props extends SummaryProps, State extends SummaryState> extends BaseScreen<
  Props,
  State
> {
  private failureTimer?: ReturnType<typeof setTimeout>;
  protected readonly voucherType: VoucherTypeKey = this.props.navigation.getParam('voucherType');
  protected readonly mode = this.props.navigation.getParam('mode');
  /**
   * The saved or combined draft before the user changes it. While the draft is still the same, the screen closes
   * without a warning.
   */
  private givenDraft?: ShownVoucher['draft'];

  protected abstract get draft(): ShownVoucher['draft'];
  protected abstract sections(): VoucherSection[];
  protected abstract saveDraft(callbacks: SavingCallbacks): Promise<Outcome>;
  /** The party or account to share a saved voucher with. Undefined if there is none. */
  protected abstract recipient(): VoucherRecipient | undefined;

  protected get shown(): ShownVoucher {
    return { draft: this.draft, voucherType: this.voucherType, canEdit: this.state.isEditing };
  }

  /** Undefined if the voucher can be sent. */
  protected validationError(): string | undefined {
    return this.state.isUploading ? ErrorTexts.plzWaitDocUploading : undefined;
  }

  protected missingMessage = (what: string): string => `Please add ${what} before saving`;

  /** Options for loading the voucher, besides its id and type. */
  protected loadingOptions(): Partial<WantedVoucher> {
    return {};
  }

  protected onEdit = () => {
    this.givenDraft = this.draft;
    this.change({ isEditing: true });
    // The UPDATE button appears under the finger. A second tap must not press it.
    blockTaps();
  };

  protected onSaved = (_saved?: ServerVoucher) => this.leave();

  /** Closes the screen after the voucher has been deleted or locked. The list below then loads the change. */
  protected onDeletedOrLocked = () => this.leave();

  protected openingState(): SummaryState {
    const isSaved = this.mode === VIEW;
    return { isLoading: isSaved, isEditing: !isSaved, hasFailed: false, isUploading: false };
  }

  override componentDidMount() {
    super.componentDidMount();
    const { mode, voucherType } = this;
    const { dispatch, navigation } = this.props;
    dispatch(openDraft({ screen: navigation.state.id, isFilled: mode === COMBINE }));
    if (isMainApp()) void dispatch(companiesActions.getTeamNames());
    if (mode === COMBINE) this.givenDraft = this.draft;
    if (mode === VIEW) void this.load();
    if (mode === CREATE) void dispatch(setDefaultVoucherDetails(voucherType));
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.failureTimer);
    const { dispatch, navigation } = this.props;
    dispatch(closeDraft(navigation.state.id));
  }

  /** While the voucher is being saved, Back does nothing: leaving would clear the draft before it has been sent. */
  override handleBackClickEvent = () => {
    if (!this.isBusy) this.goBack();
  };

  protected override hasUnsavedEntries(): boolean {
    if (this.mode !== CREATE) return this.state.isEditing && this.draft !== this.givenDraft;
    const { party, narration, internalNotes = [], documents = [], items = [], accountList = [] } = this.draft;
    const { transactionType = '' } = this.draft.transaction ?? {};
    const entries = [transactionType, narration, internalNotes, documents, items, accountList];
    return Boolean(party) || entries.some(({ length }) => length > 0);
  }

  override render() {
    const { isLoading, hasFailed, loadingFailure, failure } = this.state;
    const { navigation } = this.props;
    const isShown = !isLoading && !hasFailed;
    const [title, number = ''] = summaryTitle(this.voucherType, this.mode, navigation.getParam('voucherNo'));
    this.formTitle = title + number;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={isShown && this.renderControls()}
          title={title}
          titleEnd={number}
        />
        {isLoading && this.renderLoaderView()}
        {hasFailed && <ListFailure message={loadingFailure} onRetry={this.reload} />}
        {isShown &&
          this.renderFields(
            <>
              {failure && <ErrorBanner text={failure} />}
              <VoucherSections sections={this.sections()} />
            </>,
          )}
        {this.renderDialogs()}
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  protected renderDialogs(): ReactNode {
    return null;
  }

  private renderControls() {
    const { isEditing, isSending } = this.state;
    const { getParam } = this.props.navigation;
    const isSaved = this.mode === VIEW;
    const { reconciled } = this.draft;
    if (!isMainApp()) return reconciled !== undefined && getReconcileDropdown(reconciled, this.onReconcile);
    if (isEditing) {
      const title = isSaved ? AppStrings.navUpdate : AppStrings.save.toUpperCase();
      return <NavBarTextButton isLoading={isSending} onPress={this.onSave} title={title} />;
    }
    return (
      <>
        <NavBarIconButton accessibilityLabel={AppStrings.Edit} image={AppImages.EDIT_WHITE} onPress={this.onEdit} />
        <SavedVoucherMenu
          onChange={this.showMessageLoader}
          onChanged={this.onMenuChange}
          recipient={this.recipient()}
          totalAmount={totalTextOf(this.voucherType, this.draft)}
          voucherId={getParam('selectedVoucherId')}
          voucherNo={getParam('voucherNo')}
          voucherType={this.voucherType}
        />
      </>
    );
  }

  protected onUploading = (isUploading: boolean) => this.change({ isUploading });

  /** Shows an error for a few seconds above the sections, such as why the voucher was not saved. */
  protected showFailureBanner = (failure: string) => {
    clearTimeout(this.failureTimer);
    this.change({ failure });
    this.failureTimer = setTimeout(() => this.change({ failure: undefined }), FAILURE_SHOWN_MS);
  };

  /** Shows why saving failed. A derived screen can set it to undefined to use the message bar instead. */
  protected tellSaveFailure?: (failure: string) => void = this.showFailureBanner;

  /**
   * On a bad network, a new voucher may still lack its branch and account. It can't have lines or be sent without them.
   */
  private get hasBranchAndAccount(): boolean {
    const { branch, accountType } = this.draft.voucherDetails;
    return Boolean(branch && (accountType || isJournal(this.voucherType)));
  }

  protected ensureBranchAndAccount = async (openLines: () => void) => {
    if (this.mode !== CREATE || this.hasBranchAndAccount) return openLines();
    this.showMessageLoader();
    const { failure } = await this.props.dispatch(setDefaultVoucherDetails(this.voucherType));
    this.hideMessageLoader();
    if (failure === undefined) openLines();
    else this.showErrorUI(failure || `${AppStrings.itmeDependencyError} ${AppStrings.items}`);
  };

  protected change(change: Partial<SummaryState>) {
    this.setState((state) => ({ ...state, ...change }));
  }

  private reload = () => {
    this.change({ isLoading: true, hasFailed: false, loadingFailure: undefined });
    void this.load();
  };

  private async load() {
    const { dispatch, navigation } = this.props;
    const { getParam } = navigation;
    const wanted = { voucherId: getParam('selectedVoucherId') ?? '', voucherType: this.voucherType };
    const callbacks = {
      onSuccess: () => this.change({ isLoading: false }),
      onFailure: (message: string) => {
        this.change({ isLoading: false, hasFailed: true, loadingFailure: message });
      },
    };
    const { getVoucherById, getVoucherDataForPartyApp } = voucherActions;
    const outcome = await dispatch(
      isMainApp()
        ? getVoucherById({ ...this.loadingOptions(), ...wanted, ...callbacks })
        : getVoucherDataForPartyApp({ ...wanted, ...callbacks, sharedStatusId: getParam('sharedStatusId') }),
    );
    this.reloadListsAfter(outcome);
  }

  private onSave = () => {
    const error = this.validationError();
    if (error) return this.showErrorUI(error);
    if (this.mode !== CREATE || this.hasBranchAndAccount) return this.sendDraft();
    this.sendAfter(this.props.dispatch(setDefaultVoucherDetails(this.voucherType)), ({ failure }) => {
      if (failure === undefined) this.sendDraft();
      else (this.tellSaveFailure ?? this.showErrorUI)(failure || AppStrings.createVoucherFailureError);
    });
  };

  private sendDraft(isInYear = this.mode === VIEW) {
    const { issueDate } = this.draft.voucherDetails;
    if (issueDate && !isInYear) {
      return this.props.dispatch(ensureFinancialYear(issueDate, this, () => this.sendDraft(true)));
    }
    this.send<ServerVoucher | undefined>(
      ({ form, onSuccess, onFailure }) =>
        this.saveDraft({
          form,
          callback: onSuccess,
          failureCallback: (message) => onFailure(message || AppStrings.createVoucherFailureError),
        }).then((outcome) => this.mode !== CREATE && this.reloadListsAfter(outcome)),
      {
        onDone: this.onSaved,
        showFailure: this.tellSaveFailure,
        success: this.hiddenByFilterMessage(),
      },
    );
  }

  /** Says that the list's filter hides the new voucher. Users who don't find it in the list might enter it again. */
  private hiddenByFilterMessage = (): string | undefined =>
    this.props.dispatch((_dispatch, getState) => {
      const { filter, financialYear } = getState().voucher;
      return this.mode === CREATE && isNarrowed(filter, financialYear) ? AppStrings.savedBehindFilter : undefined;
    });

  private onMenuChange = (failure?: string) => {
    this.hideMessageLoader();
    if (!failure) return this.onDeletedOrLocked();
    this.showErrorUI(failure);
    this.reloadListsAfter({ failure });
  };

  /** A refused request may mean that another phone has deleted or locked the voucher, so the lists are out of date. */
  private reloadListsAfter({ failure, reason }: Outcome) {
    const isRefused = failure && reason !== reasons.noAnswer && reason !== reasons.loginEnded;
    if (isMainApp() && isRefused) this.props.dispatch(reloadVoucherLists());
  }

  private onReconcile = () => {
    const { dispatch, navigation } = this.props;
    this.showMessageLoader();
    void dispatch(
      voucherActions.updateReconcileStatusOfVoucher({
        voucherId: navigation.getParam('selectedVoucherId') ?? '',
        status: !this.draft.reconciled,
        billFinalAmount: amountOf(this.voucherType, this.draft),
        voucherType: this.voucherType,
        onSuccess: this.hideMessageLoader,
        onFailure: (message) => {
          this.endMessageLoader(message);
          // Any other message means that the voucher has changed since it was loaded.
          if (message !== AppStrings.unableToReconcile) this.reload();
        },
      }),
    );
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
