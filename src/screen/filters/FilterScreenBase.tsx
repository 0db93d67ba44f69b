import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { FilterTypes } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { CommonList } from '@/ui/lists/CommonList';
import { BaseScreen, type ScreenProps, type ScreenState } from '../BaseScreen';
import { connectScreen } from '../connectScreen';
import { DateFilterRow } from './DateFilterRow';
import { PartyFilterRow } from './PartyFilterRow';
import type { ChosenFilters, FilterDataEntry, FilterRow } from './types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    FilterScreenBase: {
      onApplyFilter: (chosen: ChosenFilters) => void;
      filtersToApply?: FilterTypes[];
      filtersData: FilterDataEntry[];
    };
  }
}

interface Props extends ScreenProps<'FilterScreenBase'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  chosen: ChosenFilters;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, chosen: {} };

  override render() {
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={<NavBarTextButton onPress={this.apply} title={AppStrings.apply} />}
          title={AppStrings.filterBy}
        />
        <CommonList
          data={this.getNavigationParam('filtersToApply')}
          extraData={this.state.chosen}
          keyExtractor={(filterType) => filterType}
          renderItem={this.renderFilter}
        />
      </View>
    );
  }

  private renderFilter = ({ item: filterType }: { item: FilterTypes }) => {
    if (filterType === FilterTypes.DATE) return <DateFilterRow />;
    if (filterType !== FilterTypes.PARTY) return null;
    const selectedValues = this.state.chosen[filterType]?.filter(({ isSelected }) => isSelected);
    return <PartyFilterRow filterType={filterType} onPress={this.openList} selectedValues={selectedValues} />;
  };

  private openList = (filterType: FilterTypes) => {
    const entry = this.getNavigationParam('filtersData').find(({ key }) => key === filterType);
    if (!entry) return;
    // The list opens with the user's last choice.
    const data = { ...entry, list: this.state.chosen[filterType] ?? entry.list };
    this.props.dispatch(
      navigationActions.showFilterListingScreen({ data, onSelectionComplete: this.onSelectionComplete }),
    );
  };

  private onSelectionComplete = ({ list, filterKey }: { list: FilterRow[]; filterKey: FilterTypes }) =>
    this.setState(({ chosen }) => ({ chosen: { ...chosen, [filterKey]: list } }));

  private apply = () => {
    this.getNavigationParam('onApplyFilter')(this.state.chosen);
    this.goBack();
  };
}

/** The screen with the filters of a list. */
export const FilterScreenBase = connectScreen()(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
