import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { FormCallbacks } from '@/services/task';
import { AppImages } from '@/ui/images/AppImages';
import { isAnotherPerson } from '@/utils/isAnotherPerson';
import { validationRules } from '@/utils/validation';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import { EditablePicture } from '../components/EditablePicture';
import { PersonForm } from '../components/PersonForm';
import { UpdateContactDialog } from '../components/UpdateContactDialog';
import type { EntryParams } from '../entryParams';
import { type PersonFields, toContact, toPersonFields } from '../person';
import { type EntryScreenProps, PartyEntryScreen } from './PartyEntryScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddSecondaryContactsScreen: EntryParams;
  }
}

interface Props extends EntryScreenProps {
  primaryContactId: string;
  contacts: Contact[];
}

interface State extends ScreenState, PersonFields {
  showDialog: boolean;
}

class Screen extends PartyEntryScreen<Props, State> {
  override state: State = {
    isLoading: false,
    showDialog: false,
    ...toPersonFields(this.entryOf(this.props.contacts)),
  };

  private readonly filledWith = toContact(this.state);

  override render() {
    const { contactId, photo: picture, showDialog } = this.state;
    return this.renderEntry(
      { title: `Add ${AppStrings.secondaryCont}`, entry: AppStrings.secondaryCont },
      <>
        <EditablePicture
          disabled={this.isNew}
          label="Photo"
          onChange={(photo) => {
            this.setState({ photo });
            this.markSaved({ photo });
          }}
          owner={{ contactId }}
          picture={picture}
          placeholder={AppImages.PROFILE_PIC_PLACEHOLDER}
          style={{ alignSelf: 'center', marginTop: 20 }}
          showMessage={this.showErrorUI}
        />
        <PersonForm
          email={this.field('email')}
          filterFunc={this.withoutOwner}
          isStored={!this.isNew}
          mobile={this.field('mobile')}
          name={this.field('name')}
          onPick={this.pick}
        />
      </>,
      <UpdateContactDialog
        onCancelPress={() => this.setState({ showDialog: false })}
        onOkPress={this.update}
        visible={showDialog}
      />,
    );
  }

  private withoutOwner = (contacts: Contact[]) =>
    contacts.filter(({ id }) => String(id) !== String(this.props.primaryContactId));

  private pick = (contact: Contact) => {
    this.setState(toPersonFields(contact));
    this.props.navigation.returnHere();
  };

  protected isComplete() {
    const { phone, notEmpty } = validationRules;
    return this.areValid({ mobile: phone, name: notEmpty });
  }

  protected override sendEntry() {
    // Another person replaces the contact in this party only.
    if (this.isNew || isAnotherPerson(this.filledWith, toContact(this.state))) super.sendEntry();
    else this.setState({ showDialog: true });
  }

  private update = () => {
    this.setState({ showDialog: false });
    super.sendEntry();
  };

  protected save(callbacks: Required<FormCallbacks>) {
    const { dispatch, partyId } = this.props;
    const { addPartySecondaryContacts, updatePartySecondaryContacts } = addPartyDetailsActions;
    const data = toContact(this.state);
    dispatch(
      this.isNew
        ? addPartySecondaryContacts({ partyId, data, ...callbacks })
        : updatePartySecondaryContacts({
            partyId,
            contactId: data.id,
            data,
            filledWith: this.filledWith,
            ...callbacks,
          }),
    );
  }

  protected blankFields() {
    return toPersonFields();
  }
}

/** Adds another contact to a party, or edits one. */
export const AddSecondaryContactsScreen = connectScreen(
  ({ addPartyDetailReducer: { basicData, primaryContact, secondaryContactData } }) => ({
    partyId: basicData.id ?? '',
    primaryContactId: primaryContact.id,
    contacts: secondaryContactData.contacts,
  }),
)(Screen);
