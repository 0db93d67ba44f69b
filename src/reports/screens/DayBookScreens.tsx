import { StyleSheet, View } from 'react-native';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { rowKey } from '@/ui/lists/rowKey';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import type { FilterPeriod } from '@/utils/timeFilter';
import { DayBookEntryRow } from '../components/DayBookEntryRow';
import { EntriesHead } from '../components/EntriesHead';
import { EntrySeparator, renderNoData, renderSpinner } from '../components/entryListParts';
import { FilteredList } from '../components/FilteredList';
import { FilterHeading } from '../components/FilterHeading';
import { type DayBookRow, dayBookPages } from '../reportLists';
import { reportsActions } from '../reportsActions';

const MENU = Object.values(AppConstants.DAY_BOOK_ACTIONS).map((value) => ({ value }));

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    DayBookScreens: { title: string };
  }
}

interface Props extends ScreenProps<'DayBookScreens'> {
  dispatch: AppDispatch;
  companyName: string;
  period: FilterPeriod;
}

/** Shows a spinner until the shared filter has been set to today. */
class Screen extends BaseScreen<Props> {
  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(reportsActions.applyFilter({ date: { title: AppStrings.today } }, this.hideLoader));
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(reportsActions.resetFilter());
  }

  override render() {
    if (this.state.isLoading) return this.renderLoaderView();
    const { navigation, companyName, period } = this.props;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <>
              {this.getNavBarFilterButton()}
              <NavBarActionsDropdown data={MENU} onNavBarActionItemClick={() => this.showErrorUI('Coming Soon...')} />
            </>
          }
          title={this.getNavigationParam('title')}
        />
        <FilterHeading companyName={companyName} onPress={this.onNavBarFilterClick} period={period} />
        <EntriesHead title={AppStrings.particular} />
        <FilteredList
          isSectionHead={isDay}
          itemSeperator={EntrySeparator}
          keyExtractor={keyOfRow}
          navigation={navigation}
          onFailure={this.showErrorUI}
          renderEmptyList={renderNoData}
          renderItem={this.renderRow}
          renderLoading={renderSpinner}
          source={dayBookPages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  override onNavBarFilterClick = () =>
    this.props.dispatch(navigationActions.showReportsFilter({ reportType: AppStrings.dayBook }));

  private renderRow = ({ item }: { item: DayBookRow }) =>
    'day' in item ? <SectionHeader title={item.day} /> : <DayBookEntryRow entry={item} />;
}

const isDay = (row: DayBookRow) => 'day' in row;

const keyOfRow = (row: DayBookRow, position: number) => ('day' in row ? row.day : rowKey(row, position));

/** Lists the vouchers of the selected period by day. Starts with today. */
export const DayBookScreens = connectScreen((state) => ({
  companyName: selectedCompanyName(state),
  period: state.reportsFilter.date,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
