import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import type { FilterTypes } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { AppTheme } from '@/ui/theme/AppTheme';
import { updateIsSelectedOfArray } from '@/utils/lists';
import { BaseScreen, type ScreenProps, type ScreenState } from '../BaseScreen';
import { SelectableRow } from './SelectableRow';
import type { FilterDataEntry, FilterRow } from './types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    FilterListingScreen: {
      data: FilterDataEntry;
      onSelectionComplete: (choice: { list: FilterRow[]; filterKey: FilterTypes }) => void;
    };
  }
}

interface State extends ScreenState {
  list: FilterRow[];
}

/** Lets the user choose one or several entries of a filter. The choice takes effect only when they press DONE. */
export class FilterListingScreen extends BaseScreen<ScreenProps<'FilterListingScreen'>, State> {
  override state: State = { isLoading: false, list: this.getNavigationParam('data').list ?? [] };

  override render() {
    return (
      <View style={styles.screen}>
        <CommonHeader enableBackButton navigation={this.props.navigation} />
        <CommonList data={this.state.list} renderItem={this.renderRow} style={styles.list} />
        <Touchable accessibilityRole="button" onPress={this.done} style={styles.done}>
          <Text style={styles.title}>{AppStrings.done.toUpperCase()}</Text>
        </Touchable>
      </View>
    );
  }

  private renderRow = ({ item }: { item: FilterRow }) => (
    <SelectableRow
      childComponent={this.getNavigationParam('data').uiRow}
      childComponentProps={{ data: item, onPress: this.toggle }}
    />
  );

  private toggle = (pressed: FilterRow) => {
    const { allowMultiSelect = false } = this.getNavigationParam('data');
    this.setState(({ list }) => ({ list: updateIsSelectedOfArray(list, pressed, allowMultiSelect) }));
  };

  private done = () => {
    this.getNavigationParam('onSelectionComplete')({
      list: this.state.list,
      filterKey: this.getNavigationParam('data').key,
    });
    this.goBack();
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  list: { flex: 1 },
  done: {
    height: '7%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.themeColor,
  },
  title: { color: AppColors.white, fontFamily: AppTheme.appRegularFont, fontSize: 14 },
});
