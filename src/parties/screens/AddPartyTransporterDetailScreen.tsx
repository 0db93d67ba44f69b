import { AppStrings } from '@/resources/AppStrings';
import type { FormField, ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { AHEAD } from '@/services/paging';
import type { Callbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import { TransporterSuggestions } from '../components/TransporterSuggestions';
import type { EntryParams } from '../entryParams';
import { partyActions } from '../partyActions';
import type { Party, TransporterLink } from '../types';
import { type EntryScreenProps, PartyEntryScreen } from './PartyEntryScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddPartyTransporterDetailScreen: EntryParams;
  }
}

interface Props extends EntryScreenProps {
  transporters: TransporterLink[];
}

interface State extends ScreenState {
  name: FormField;
  selectedTransporter?: Party;
}

const { transporter: title } = AppStrings;

class Screen extends PartyEntryScreen<Props, State> {
  protected override readonly success = 'Successfully Added';

  override state: State = {
    isLoading: false,
    name: { value: this.entryOf(this.props.transporters)?.name ?? '' },
  };

  override componentWillUnmount() {
    super.componentWillUnmount();
    // The transporter suggestions have replaced the rows of the party list, so load that list again.
    if (this.isNew) this.props.dispatch(partyActions.getPartiesList({ loadedBy: AHEAD }));
  }

  override render() {
    const { name, selectedTransporter } = this.state;
    const field = <TextField {...this.field('name')} editable={this.isNew} placeHolderText={title} />;
    if (!this.isNew) return this.renderForm({ title }, field);
    return this.renderEntry(
      { title },
      <>
        {field}
        {name.value !== selectedTransporter?.name && (
          <TransporterSuggestions
            navigation={this.props.navigation}
            onPick={(transporter) =>
              this.setState({ name: { value: transporter.name }, selectedTransporter: transporter })
            }
            partyId={this.props.partyId}
            searchText={name.value}
          />
        )}
      </>,
    );
  }

  protected isComplete() {
    const { name, selectedTransporter } = this.state;
    const isPicked = name.value !== '' && selectedTransporter?.name.includes(name.value);
    if (!isPicked) this.showErrorUI('Please Select Transporter');
    return Boolean(isPicked);
  }

  protected save(callbacks: Required<Callbacks>) {
    const { dispatch, partyId } = this.props;
    const { id = '', name = '' } = this.state.selectedTransporter ?? {};
    dispatch(addPartyDetailsActions.addPartyTransporterDetails({ partyId, data: { id, name }, ...callbacks }));
  }

  protected blankFields() {
    return { name: { value: '' }, selectedTransporter: undefined };
  }
}

/** Adds a transporter who carries the party's goods, or shows one that was added before. */
export const AddPartyTransporterDetailScreen = connectScreen(
  ({ addPartyDetailReducer: { basicData, transportersList } }) => ({
    partyId: basicData.id ?? '',
    transporters: transportersList.transporters,
  }),
)(Screen);
