import { uniqBy, upperFirst } from 'es-toolkit';
import { createRef } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import type { Branch } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { YearLine } from '@/screen/YearLine';
import type { AppDispatch } from '@/services/state';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { AppImages } from '@/ui/images/AppImages';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { SelectAllHeader } from '@/ui/lists/SelectAllHeader';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FinancialYearRange } from '@/utils/financialYear';
import { convertToCurrency } from '@/utils/format';
import { toggled } from '@/utils/lists';
import { OnePartySelectionDialog } from '../components/OnePartySelectionDialog';
import { VoucherListRow } from '../components/VoucherListRow';
import { sumOfTab } from '../components/voucherRowTexts';
import { VoucherSearchRow } from '../components/VoucherSearchRow';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { VoucherListEntry, VoucherListFilter, VoucherSearchResult } from '../model/saved/listTypes';
import { isNarrowed, isOfWholeYear } from '../model/saved/voucherListQuery';
import { showVoucherSummary } from '../model/saved/showVoucherSummary';
import { voucherActions } from '../model/saved/voucherActions';
import type { VoucherParty } from '../model/types';
import {
  getConvertedInType,
  getVoucherTypeFromValue,
  getVoucherTypeKeyFromValue,
  isTypeOfPurchaseOrSale,
  voucherConfigurator,
  type VoucherTypeKey,
  type VoucherListTab,
} from '../model/voucherConfigurator';
import { voucherPages, vouchersOfTab } from '../voucherPages';

const { CREATE, VIEW, COMBINE } = AppConstants.VOUCHER_DETAIL_MODE;
const LOCK_ACTIONS = Object.values(AppConstants.VOUCHER_READ_UPDATE_LOCK_ACTIONS).map((value) => ({ value }));
const FAILURE_MS = 4000;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    VoucherSummaryListingScreen: { voucherType: VoucherTypeKey };
  }
}

interface Props extends ScreenProps<'VoucherSummaryListingScreen'> {
  dispatch: AppDispatch;
  /** The vouchers loaded so far. */
  vouchers: VoucherListEntry[];
  /** Absent until the first page has loaded. */
  hasMore?: boolean;
  filter: VoucherListFilter;
  financialYear: FinancialYearRange;
  branches: Branch[];
}

interface State extends ScreenState {
  isSelecting: boolean;
  /** In the order in which the user picked them. */
  selectedIds: string[];
  tabPosition: number;
  /** Set when the selected vouchers belong to several parties, so that the user has to choose one. */
  parties?: VoucherParty[];
  /** Why the last action on the selection failed. */
  failure?: string;
}

const NoSuchVoucher = ({ searchText }: { searchText: string }) => (
  <SearchNotFoundView searchText={searchText} text={AppStrings.voucherNotFound} />
);

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, isSelecting: false, selectedIds: [], tabPosition: 0 };

  private list = createRef<PagedListHandle>();
  private failureTimer?: ReturnType<typeof setTimeout>;
  private voucherType = this.getNavigationParam('voucherType');
  private config = voucherConfigurator[this.voucherType];
  private source = voucherPages(this.voucherType);
  private tabFilters = this.config.tabs.map(
    (tab) => (vouchers: readonly VoucherListEntry[]) => vouchersOfTab(vouchers, tab),
  );

  override handleBackClickEvent = () => (this.state.isSelecting ? this.endSelection() : this.goBack());

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesActions.getBranches({}));
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.failureTimer);
  }

  override render() {
    const { navigation, vouchers, branches, filter, financialYear } = this.props;
    const { isSelecting, tabPosition, parties } = this.state;
    const selected = this.selectedVouchers().length;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={isSelecting ? this.renderSelectionActions() : this.renderListActions()}
          title={isSelecting ? `${selected} Selected` : this.config.headerTitle}
        />
        {isOfWholeYear(filter, financialYear) && <YearLine />}
        <PagedList
          // An empty tab doesn't mean that there are no vouchers: others may be on another tab.
          emptyText={vouchers.length > 0 || this.isFiltered ? AppStrings.dataNotFound : AppStrings.noVouchers}
          // Rows have to render again when the branches have loaded or the selection changes.
          extraData={isSelecting ? this.state : branches}
          filterRows={this.tabFilters[tabPosition]}
          floatingButton={selected > 0 ? null : this.plusButton}
          keyExtractor={idOf}
          navigation={navigation}
          onFailure={this.showErrorUI}
          ref={this.list}
          renderItem={this.renderRow}
          renderListHeader={isSelecting ? this.renderSelectionHeader : undefined}
          rowHeight={77}
          source={this.source}
        />
        <BottomTabBar
          // Clears the selection, so that vouchers on another tab aren't locked or combined unseen.
          onChangeTab={(position) => this.setState({ tabPosition: position, selectedIds: [] })}
          tabItemType={TabItemTypeEnum.TitleNSubtitle}
          tabs={this.config.tabs.map(this.toTabItem)}
        />
        {parties && (
          <OnePartySelectionDialog
            onClose={() => this.setState({ parties: undefined })}
            onConfirm={this.keepVouchersOf}
            parties={parties}
          />
        )}
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private get isFiltered() {
    return isNarrowed(this.props.filter, this.props.financialYear);
  }

  /** Counts and adds up only the vouchers loaded so far. A "+" shows that there are more. */
  private toTabItem = (tab: VoucherListTab) => {
    const { vouchers, hasMore } = this.props;
    const name = upperFirst(tab.title.toLowerCase());
    if (hasMore === undefined) return { title: '-', subTitle: name };
    const sum = sumOfTab(this.voucherType, tab, vouchers);
    const more = hasMore ? '+' : '';
    return {
      title: `Rs.${sum ? convertToCurrency(sum) : 0}${more}`,
      subTitle: `${name}(${vouchersOfTab(vouchers, tab).length}${more})`,
    };
  };

  private renderListActions() {
    return (
      <>
        {this.getNavBarMultiSelectButton()}
        <FilterNavButton isApplied={this.isFiltered} onPress={this.onNavBarFilterClick} />
        {this.getNavBarSearchButton()}
      </>
    );
  }

  private renderSelectionActions() {
    const canCombine = this.config.canConvert && this.selectedVouchers().length > 0;
    return (
      <>
        {canCombine && (
          <NavBarTextButton
            onPress={this.combine}
            title={`Create ${upperFirst(getConvertedInType(this.voucherType).toLowerCase())} Voucher`}
          />
        )}
        <NavBarActionsDropdown data={LOCK_ACTIONS} onNavBarActionItemClick={this.onLockAction} />
      </>
    );
  }

  private renderSelectionHeader = () => {
    const { failure } = this.state;
    const [selected, total] = [this.selectedVouchers().length, this.shownVouchers().length];
    return failure === undefined ? (
      <SelectAllHeader onPress={this.onSelectAll} selected={selected} total={total} />
    ) : (
      <Text role="alert" style={styles.failure}>
        {failure}
      </Text>
    );
  };

  private renderRow = ({ item }: { item: VoucherListEntry }) => (
    <VoucherListRow
      branchName={(this.props.branches.find(({ id }) => id === item.iBranchId) ?? item.branch)?.name}
      isSelected={this.state.isSelecting ? this.state.selectedIds.includes(idOf(item)) : undefined}
      onLongPress={this.onVoucherLongPress}
      onPress={this.onVoucherPress}
      voucher={item}
      voucherType={this.voucherType}
    />
  );

  private shownVouchers = () => vouchersOfTab(this.props.vouchers, this.config.tabs[this.state.tabPosition]);

  private reload = () => this.list.current?.reload();

  override onNavBarMultiSelectBtnClick = () => this.setState({ isSelecting: true });

  override onNavBarFilterClick = () =>
    this.props.dispatch(
      navigationActions.showVoucherListFilter({ voucherType: this.voucherType, postFilterAction: this.reload }),
    );

  override onNavBarSearchClick = () => {
    const { dispatch } = this.props;
    dispatch(
      navigationActions.showSearch({
        searchInputPlaceholder: AppStrings.voucherSearchPlaceholder,
        onSearch: (search) => dispatch(voucherActions.searchVoucher(search)),
        listRowComponent: VoucherSearchRow,
        searchNotFoundComponent: NoSuchVoucher,
        onRowSelect: this.onVoucherView,
      }),
    );
  };

  private onVoucherView = ({ id, type, voucherNo }: VoucherSearchResult) => {
    Keyboard.dismiss();
    const voucherType = getVoucherTypeFromValue(type) ?? this.voucherType;
    this.open(voucherType, { mode: VIEW, selectedVoucherId: id, voucherNo });
  };

  private onPlusPress = () => this.open(this.voucherType, { mode: CREATE });

  private plusButton = (
    <FloatingActionButton
      accessibilityLabel="Create voucher"
      buttonPosition={styles.plus}
      image={AppImages.FLOATING_PLUS}
      onPress={this.onPlusPress}
    />
  );

  private open(voucherType: VoucherTypeKey, shown: Parameters<typeof showVoucherSummary>[1]) {
    const opening = showVoucherSummary(voucherType, shown);
    if (opening) this.props.dispatch(opening);
    else showAlert('', 'Unhooked');
  }

  private onVoucherPress = (voucher: VoucherListEntry) => {
    if (this.state.isSelecting) return this.toggle(voucher);
    const { voucherType } = this;
    this.open(voucherType, {
      mode: VIEW,
      selectedVoucherId: voucher._id,
      voucherNo: voucher.voucherNo,
      voucherSubType: voucher.subType,
    });
  };

  private onVoucherLongPress = (voucher: VoucherListEntry) => {
    this.setState({ isSelecting: true });
    this.toggle(voucher);
  };

  private toggle(voucher: VoucherListEntry) {
    const id = idOf(voucher);
    this.setState(({ selectedIds }) => ({ selectedIds: toggled(selectedIds, id) }));
  }

  private onSelectAll = ({ currentSelectionState }: { currentSelectionState: string }) => {
    const shownIds = this.shownVouchers().map(idOf);
    this.setState(({ selectedIds }) => ({
      selectedIds:
        currentSelectionState === AppConstants.SELECTION_STATE.ALL ? [] : [...new Set([...selectedIds, ...shownIds])],
    }));
  };

  private endSelection = () => this.setState({ isSelecting: false, selectedIds: [] });

  private showFailure = (failure: string) => {
    this.hideMessageLoader();
    clearTimeout(this.failureTimer);
    this.setState({ failure });
    this.failureTimer = setTimeout(() => this.setState({ failure: undefined }), FAILURE_MS);
  };

  private onLockAction = (action: string) => {
    const voucherIds = this.selectedVouchers().map(idOf);
    if (voucherIds.length === 0) return this.endSelection();
    this.showMessageLoader();
    this.props.dispatch(
      voucherActions.voucherReadUpdateLockAction({
        action,
        voucherIds,
        onActionComplete: (failure) => {
          if (failure !== undefined) return this.showFailure(failure);
          this.hideMessageLoader();
          this.endSelection();
          this.reload();
        },
      }),
    );
  };

  /** Leaves out selected vouchers that are no longer listed, for example because they have been paid. */
  private selectedVouchers(): VoucherListEntry[] {
    const shown = new Map(this.shownVouchers().map((voucher) => [idOf(voucher), voucher]));
    return this.state.selectedIds.map((id) => shown.get(id)).filter((voucher) => voucher !== undefined);
  }

  /** Keeps only this party's estimations selected. The user then combines them with another tap. */
  private keepVouchersOf = ({ refId }: VoucherParty) => {
    const kept = this.selectedVouchers().filter(({ party }) => party?.refId === refId);
    this.setState({ parties: undefined, selectedIds: kept.map(idOf) });
  };

  private combine = () => {
    const { dispatch, branches } = this.props;
    const vouchersToCombine = this.selectedVouchers();
    const parties = uniqBy(
      vouchersToCombine.map(({ party }) => party).filter((party) => party !== undefined),
      ({ refId }) => refId,
    );
    if (parties.length > 1) return this.setState({ parties });
    const voucherType = getVoucherTypeKeyFromValue(this.config.convertedIn);
    if (vouchersToCombine.length === 0 || !isTypeOfPurchaseOrSale(voucherType)) return;

    this.showMessageLoader();
    dispatch(
      addPurchaseSalesVoucherActions.mergeEstimation({
        vouchersToCombine,
        // The new voucher gets the branch of the estimations.
        voucherBranch: vouchersToCombine[0].iBranchId ?? '',
        companyBranches: branches,
        onSuccess: () => {
          this.hideMessageLoader();
          // If the user has opened another voucher from a notification meanwhile, the summary would take over its
          // draft.
          if (!this.props.navigation.isFocused()) return;
          dispatch(
            navigationActions.showPurchaseVoucherSummary({
              mode: COMBINE,
              voucherType,
              vouchersToCombine,
              onSuccessCreation: this.onSuccessConversionToSales,
            }),
          );
        },
        onFailure: this.showFailure,
      }),
    );
  };

  private onSuccessConversionToSales = () => {
    this.endSelection();
    this.reload();
  };
}

const idOf = ({ _id }: VoucherListEntry) => _id;

/** Lists the vouchers of one type by their status. They can be opened, locked and combined. */
export const VoucherSummaryListingScreen = connectScreen(({ voucher, companies }) => ({
  vouchers: voucher.voucherSummaryData.selectedVoucherSummaryList,
  hasMore: voucher.voucherSummaryData.hasMore,
  filter: voucher.filter,
  financialYear: voucher.financialYear,
  branches: companies.branches,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  plus: { position: 'absolute', bottom: '12%', right: '7%' },
  failure: {
    padding: 12,
    backgroundColor: AppColors.errorRed,
    color: AppColors.white,
    fontFamily: AppTheme.appRegularFont,
    textAlign: 'center',
  },
});
