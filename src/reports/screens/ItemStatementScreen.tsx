import { StyleSheet, Text, View } from 'react-native';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import type { ItemStatement } from '@/items/itemsReducer';
import type { InventoryItem, ItemMonthRow, ItemStatementRow as Movement } from '@/items/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { FilterNavButton } from '@/ui/headers/FilterNavButton';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { getFirstImage } from '@/ui/images/getFirstImage';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { type FilterPeriod, getStartEndDateBasedOnType } from '@/utils/timeFilter';
import { EntrySeparator } from '../components/entryListParts';
import { FilteredList } from '../components/FilteredList';
import { StatementHeading } from '../components/StatementHeading';
import { ItemMonthlyRow, ItemStatementRow } from '../components/StockRows';
import { StockTotalsBar } from '../components/StockTotalsBar';
import { itemMonthPages, itemStatementPages } from '../reportLists';
import { reportsActions } from '../reportsActions';

const { ITEM_STATEMENT_ACTIONS, ITEM_STATEMENT_ACTIONS1 } = AppConstants;
const { ITEM_STATEMENT_VIEW, EXPORT_EXCEL } = ITEM_STATEMENT_ACTIONS1;

/** `side` is the field of an entry from which the tab takes its figures. */
const TABS = [
  { title: AppStrings.inwards, side: 'inwards' },
  { title: AppStrings.outwards, side: 'outwards' },
  { title: AppStrings.closingBal, side: 'closingBalance' },
] as const;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemStatementScreen: { item: InventoryItem };
  }
}

interface Props extends ScreenProps<'ItemStatementScreen'> {
  dispatch: AppDispatch;
  companyName: string;
  period: FilterPeriod;
  isFiltered: boolean;
  statement: ItemStatement;
}

interface State extends ScreenState {
  selectedTab: number;
  /** "Item Statement View" or "Monthly View". */
  viewType: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, selectedTab: 0, viewType: ITEM_STATEMENT_VIEW };

  private item = this.getNavigationParam('item');
  private unit = this.item.unit ?? '';

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(reportsActions.resetFilter());
  }

  override render() {
    const { navigation, companyName, period, isFiltered, statement } = this.props;
    const { startDate, endDate } = getStartEndDateBasedOnType(period);
    const isMonthly = this.isMonthly();
    const total = isMonthly ? statement.monthlyTotal : statement.data?.total;
    return (
      <View style={styles.screen}>
        <CommonHeader
          customTitleComponent={
            <StatementHeading name={this.item.name} onPress={this.goBack} picture={getFirstImage(this.item.images)} />
          }
          enableBackButton
          enablecustomTitle
          navigation={navigation}
          rightComponents={
            <>
              <FilterNavButton isApplied={isFiltered} onPress={this.onNavBarFilterClick} />
              <NavBarActionsDropdown
                data={Object.values(isMonthly ? ITEM_STATEMENT_ACTIONS1 : ITEM_STATEMENT_ACTIONS).map((value) => ({
                  value,
                }))}
                onNavBarActionItemClick={this.onMenuChoice}
              />
            </>
          }
        />
        <View style={styles.band}>
          <Text numberOfLines={1} style={[styles.text, styles.company]}>
            {companyName}
          </Text>
          <Text style={styles.text}>{`${startDate} - ${endDate}`}</Text>
        </View>
        {isMonthly ? (
          <FilteredList
            {...this.listProps()}
            key="monthly"
            keyExtractor={nameOfMonth}
            renderItem={this.renderMonth}
            source={itemMonthPages}
          />
        ) : (
          <FilteredList
            {...this.listProps()}
            key="statement"
            renderItem={this.renderMovement}
            source={itemStatementPages}
          />
        )}
        {/* The stock is unknown until a reply arrives. A zero would be wrong. */}
        {total && (
          <>
            <StockTotalsBar bucket={total[this.side()]} title={AppStrings.transactionVal} unit={this.unit} />
            <StockTotalsBar bucket={total.openingBalance} title={AppStrings.defaultValuation} unit={this.unit} />
          </>
        )}
        <BottomTabBar
          onChangeTab={(selectedTab) => this.setState({ selectedTab })}
          tabItemType={TabItemTypeEnum.OnlyTitle}
          tabs={TABS}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private listProps = () => ({
    extraData: this.state.selectedTab,
    itemSeperator: EntrySeparator,
    navigation: this.props.navigation,
    onFailure: this.showErrorUI,
    query: { itemId: this.item.id },
  });

  private isMonthly = () => this.state.viewType !== ITEM_STATEMENT_VIEW;

  private side = () => TABS[this.state.selectedTab].side;

  private renderMovement = ({ item: entry }: { item: Movement }) => (
    <ItemStatementRow bucket={entry[this.side()]} entry={entry} unit={this.unit} />
  );

  private renderMonth = ({ item: entry }: { item: ItemMonthRow }) => (
    <ItemMonthlyRow bucket={entry[this.side()]} entry={entry} unit={this.unit} />
  );

  override onNavBarFilterClick = () =>
    this.props.dispatch(navigationActions.showReportsFilter({ reportType: AppStrings.itemStatement }));

  private onMenuChoice = (choice: string) => {
    if (choice === EXPORT_EXCEL) this.showErrorUI('Coming soon');
    else this.setState({ viewType: choice });
  };
}

const nameOfMonth = ({ month }: ItemMonthRow) => month.name;

/** Shows what came in and went out of an item's stock, by voucher or by month, and the closing balance. */
export const ItemStatementScreen = connectScreen((state) => ({
  companyName: selectedCompanyName(state),
  period: state.reportsFilter.date,
  isFiltered: state.reportsFilter.filterApplied,
  statement: state.items.itemStatement,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    minHeight: 36,
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppTheme.chipColor,
  },
  text: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
  company: { flexShrink: 1 },
});
