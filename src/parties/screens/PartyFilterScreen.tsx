import { StyleSheet, View } from 'react-native';
import { AppConstants } from '@/resources/AppConstants';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDropDownPosition } from '@/utils/lists';
import type { PartiesState } from '../partiesReducer';
import { partyActions } from '../partyActions';
import { partyRelations } from '../party';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /** `postFilterAction` is called after the filter has changed, for lists that do not reload by themselves. */
    PartyFilterScreen: { postFilterAction?: () => void };
  }
}

type PartyType = PartiesState['partyListFilter']['partyType'];

interface Props extends ScreenProps<'PartyFilterScreen'> {
  dispatch: AppDispatch;
  partyType: PartyType;
}

interface State extends ScreenState {
  partyType: PartyType;
}

const partyTypes: readonly PartyType[] = [{ value: AppConstants.ALL_FILTER }, ...partyRelations];

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, partyType: this.props.partyType };

  override render() {
    return this.renderForm(
      { title: AppStrings.filters, action: AppStrings.apply, onAction: this.apply, leavesWithoutAsking: true },
      <View style={styles.filters}>
        <TextLabel style={styles.heading} text={AppStrings.partyFilter} />
        <View style={styles.row}>
          <TextLabel style={styles.label} text={AppStrings.partyType} />
          <DropdownField
            accessibilityLabel={AppStrings.partyTypes}
            bgStyle={styles.field}
            data={partyTypes}
            dropdownPosition={getDropDownPosition(partyTypes)}
            onChangeText={(_value, position) => this.setState({ partyType: partyTypes[position] })}
            value={this.state.partyType.value}
          />
        </View>
      </View>,
    );
  }

  private apply = () => {
    const postFilterAction = this.getNavigationParam('postFilterAction');
    this.props.dispatch(partyActions.applyPartyListFilter({ partyType: this.state.partyType, postFilterAction }));
    this.goBack();
  };
}

/** Narrows the party list to customers, vendors, transporters or sales persons. */
export const PartyFilterScreen = connectScreen(({ parties }) => ({ partyType: parties.partyListFilter.partyType }))(
  Screen,
);

const styles = StyleSheet.create({
  filters: { paddingHorizontal: AppTheme.edge, paddingVertical: 15 },
  heading: { fontSize: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  label: { marginBottom: 8, color: AppColors.textGray, fontSize: 12 },
  field: { flex: 1, marginTop: 0, marginHorizontal: 0 },
});
