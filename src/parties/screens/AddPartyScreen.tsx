import { View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { DetailEntryRow } from '@/ui/lists/DetailEntryRow';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import type { PartyFormState } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import { PartySectionSummary } from '../components/PartySectionSummary';
import { partySections } from '../components/partySections';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /** Load the party into the slice `addPartyDetailReducer` before opening this screen. */
    AddPartyScreen: { mode?: string; onSuccessAddNewParty?: () => void };
  }
}

interface Props extends ScreenProps<'AddPartyScreen'> {
  dispatch: AppDispatch;
  party: PartyFormState;
}

class Screen extends BaseScreen<Props> {
  private readonly partyId = this.props.party.basicData.id ?? '';

  /** Reloads the party. Opening a voucher from a notification may even have put another party into the store. */
  protected override onReturn = () => {
    void this.props.dispatch(addPartyDetailsActions.updateAddPartyDetails({ partyId: this.partyId }));
  };

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(addPartyDetailsActions.clearAddNewPartyFormDetails());
  }

  override render() {
    const { party, dispatch } = this.props;
    const title = this.getNavigationParam('mode') === AppStrings.edit ? party.basicData.name : 'Add Party';
    return this.renderForm(
      { title },
      partySections(party).map(({ title: section, prompt = section, rows }) => (
        <View key={section}>
          <SectionHeader title={section} />
          {rows.map(({ summary, editor }, position) => (
            <DetailEntryRow
              item={{
                isDataSet: summary !== undefined,
                filledView: summary && <PartySectionSummary {...summary} />,
                navigateFunc: () => dispatch(editor()),
              }}
              key={position}
              style={{ marginBottom: 15 }}
              title={prompt}
            />
          ))}
        </View>
      )),
    );
  }
}

/** A party's profile: each row opens the editor of its section. */
export const AddPartyScreen = connectScreen(({ addPartyDetailReducer }) => ({ party: addPartyDetailReducer }))(Screen);
