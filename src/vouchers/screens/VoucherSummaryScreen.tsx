import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import { holdTaps } from '@/platform/holdTaps';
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
import { selectYearOf } from './selectYearOf';
import { summaryTitle } from './summaryTitles';

const { CREATE, VIEW, COMBINE } = AppConstants.VOUCHER_DETAIL_MODE;
const FAILURE_SHOWN_MS = 5000;

/** What the summary of a voucher is opened with, whatever its type. */
export interface VoucherSummaryParams {
  mode: ValueOf<'VOUCHER_DETAIL_MODE'>;
  voucherType: VoucherTypeKey;
  /** The rest is known of saved vouchers only. */
  selectedVoucherId?: string;
  voucherNo?: string;
  /** The share through which a user of the party app reads the voucher. */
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
  /** Why the voucher could not be loaded, such as an access that was switched off. */
  loadingFailure?: string;
  isUploading: boolean;
  /** Why the voucher was not saved, as a banner over its sections. */
  failure?: string;
}

/**
 * The life of a voucher on the screen, whatever its type: begun or loaded, edited, saved once however often one taps,
 * and left without a trace. The derived screen says what its sections show and how its draft is sent.
 */
export abstract class VoucherSummaryScreen<Props extends SummaryProps, State extends SummaryState> extends BaseScreen<
  Props,
  State
> {
  private failureTimer?: ReturnType<typeof setTimeout>;
  protected readonly voucherType: VoucherTypeKey = this.props.navigation.getParam('voucherType');
  protected readonly mode = this.props.navigation.getParam('mode');
  /** What the user has not entered: a saved voucher as its correction begins, or what others were combined to. */
  private givenDraft?: ShownVoucher['draft'];

  /** The voucher as it is being composed or shown. */
  protected abstract get draft(): ShownVoucher['draft'];
  protected abstract sections(): VoucherSection[];
  protected abstract saveDraft(callbacks: SavingCallbacks): Promise<Outcome>;
  /** Whom a saved voucher is shared with; nothing where there is nobody. */
  protected abstract recipient(): VoucherRecipient | undefined;

  protected get shown(): ShownVoucher {
    return { draft: this.draft, voucherType: this.voucherType, canEdit: this.state.isEditing };
  }

  /** Why the voucher cannot be sent yet. */
  protected refusal(): string | undefined {
    return this.state.isUploading ? ErrorTexts.plzWaitDocUploading : undefined;
  }

  /** Names what a voucher cannot be saved without. */
  protected missing = (what: string): string => `Please add ${what} before saving`;

  /** What the loader needs besides id and type. */
  protected loadingOptions(): Partial<WantedVoucher> {
    return {};
  }

  protected onEdit = () => {
    this.givenDraft = this.draft;
    this.change({ isEditing: true });
    // UPDATE comes up under the finger.
    holdTaps();
  };

  protected onSaved = (_saved?: ServerVoucher) => this.leave();

  /** The voucher has been deleted or locked: it closes when its list is about to show that. */
  protected onChangedBehind = () => this.leave();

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

  /** Leaving would clear the draft before it is sent. */
  override handleBackClickEvent = () => {
    if (!this.isBusy) this.goBack();
  };

  protected override hasEntries(): boolean {
    if (this.mode !== CREATE) return this.state.isEditing && this.draft !== this.givenDraft;
    const { party, narration, internalNotes = [], documents = [], items = [], accountList = [] } = this.draft;
    return Boolean(party) || [narration, internalNotes, documents, items, accountList].some(({ length }) => length > 0);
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

  /** Shows for a while, over the sections, why the voucher was not saved. */
  protected showFailureBanner = (failure: string) => {
    clearTimeout(this.failureTimer);
    this.change({ failure });
    this.failureTimer = setTimeout(() => this.change({ failure: undefined }), FAILURE_SHOWN_MS);
  };

  /** How a failed save is told, if not in the message bar. */
  protected tellSaveFailure?: (failure: string) => void = this.showFailureBanner;

  /** A bad network may have held back the branch and account of a new voucher. Without them it has no lines, and is not sent. */
  private get isDetailed(): boolean {
    const { branch, accountType } = this.draft.voucherDetails;
    return Boolean(branch && (accountType || isJournal(this.voucherType)));
  }

  protected openOnceDetailed = async (openLines: () => void) => {
    if (this.mode !== CREATE || this.isDetailed) return openLines();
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
    const refusal = this.refusal();
    if (refusal) return this.showErrorUI(refusal);
    if (this.mode !== CREATE || this.isDetailed) return this.sendDraft();
    this.sendAfter(this.props.dispatch(setDefaultVoucherDetails(this.voucherType)), ({ failure }) => {
      if (failure === undefined) this.sendDraft();
      else (this.tellSaveFailure ?? this.showErrorUI)(failure || AppStrings.createVoucherFailureError);
    });
  };

  private sendDraft(isInYear = this.mode === VIEW) {
    const { issueDate } = this.draft.voucherDetails;
    if (issueDate && !isInYear) {
      return this.props.dispatch(selectYearOf(issueDate, this, () => this.sendDraft(true)));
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
        tellFailure: this.tellSaveFailure,
        success: this.noticeOfFilter(),
      },
    );
  }

  /** Whoever does not find the new voucher in the list would write it once more. */
  private noticeOfFilter = (): string | undefined =>
    this.props.dispatch((_dispatch, getState) => {
      const { filter, financialYear } = getState().voucher;
      return this.mode === CREATE && isNarrowed(filter, financialYear) ? AppStrings.savedBehindFilter : undefined;
    });

  private onMenuChange = (failure?: string) => {
    this.hideMessageLoader();
    if (!failure) return this.onChangedBehind();
    this.showErrorUI(failure);
    this.reloadListsAfter({ failure });
  };

  /** A saved voucher that is refused may have been deleted or locked on another phone. */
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
          // What is shown is not the voucher any more.
          if (message !== AppStrings.unableToReconcile) this.reload();
        },
      }),
    );
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
