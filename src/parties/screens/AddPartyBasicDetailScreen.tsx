import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { changedFields } from '@/utils/changedFields';
import { convertToCurrency } from '@/utils/format';
import { isAnotherPerson } from '@/utils/isAnotherPerson';
import { getDropDownPosition } from '@/utils/lists';
import { validationRules } from '@/utils/validation';
import type { PartyFormState } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import { EditablePicture } from '../components/EditablePicture';
import { PersonForm } from '../components/PersonForm';
import { UpdateContactDialog } from '../components/UpdateContactDialog';
import { newPartyRequest } from '../newPartyRequest';
import { partyRelations, whoOwed } from '../party';
import { type PersonFields, toContact, toPersonFields } from '../person';
import type { PartyNameUpdate, PartyRelation, Picture } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddPartyBasicDetailScreen: {
      headerTitle?: string;
      /** "ADD" creates a party. Otherwise the screen edits the party in the slice `addPartyDetailReducer`. */
      mode?: string;
      /** Fills in the name of a new party with the text that the user has searched for. */
      businessName?: string;
      /** Preselected for a new party. "customer" by default. */
      relationType?: PartyRelation;
      onSuccessCreation?: () => void;
    };
  }
}

interface Props extends ScreenProps<'AddPartyBasicDetailScreen'> {
  dispatch: AppDispatch;
  party: PartyFormState;
}

/** The fields of `PersonFields` belong to the party's owner. */
interface State extends ScreenState, PersonFields {
  businessName: FormField;
  aliasName: FormField;
  partyType: string;
  logo?: Picture;
  showDialog: boolean;
}

const required = (label: string) => `${label} *`;

class Screen extends BaseScreen<Props, State> {
  private readonly isNew = this.getNavigationParam('mode') === 'ADD';
  private readonly alias = createRef<TextField>();
  private uploads = 0;

  override state: State = { isLoading: false, showDialog: false, ...this.storedFields() };

  /** The details as last loaded or saved, to find out what the user has changed. */
  private filledWith = this.details;

  override componentDidMount() {
    super.componentDidMount();
    // Clears the party that was edited last. Its bank accounts and discounts must not appear in the new party.
    if (this.isNew) this.props.dispatch(addPartyDetailsActions.clearAddNewPartyFormDetails());
  }

  override render() {
    const { partyType, contactId, logo, photo, showDialog } = this.state;
    const picker = {
      onUploading: (isUploading: boolean) => {
        this.uploads += isUploading ? 1 : -1;
      },
      style: styles.picture,
      showMessage: this.showErrorUI,
    };
    return this.renderForm(
      {
        title: AppStrings.basicDetails,
        action: this.isNew ? AppStrings.save : AppStrings.update,
        onAction: this.save,
      },
      <>
        <SectionHeader title={AppStrings.businessDetails} />
        <View style={styles.besidePicture}>
          <View style={styles.fields}>
            <TextField
              {...this.field('businessName')}
              autoCapitalize="words"
              nextFocus={this.alias}
              placeHolderText={required(AppStrings.businessName)}
            />
            <TextField {...this.field('aliasName')} placeHolderText={AppStrings.aliasName} ref={this.alias} />
            <DropdownField
              data={partyRelations}
              dropdownPosition={getDropDownPosition(partyRelations)}
              onChangeText={(value) => this.setState({ partyType: value })}
              placeHolderText={required(AppStrings.partyTypes)}
              value={partyType}
            />
          </View>
          <EditablePicture
            {...picker}
            label="Logo"
            onChange={(picture) => this.setPicture({ logo: picture }, !this.isNew)}
            owner={this.isNew ? undefined : { businessId: this.partyId }}
            picture={logo}
            placeholder={AppImages.PARTY_PLACEHOLDER}
          />
        </View>
        <SectionHeader containerStyle={styles.secondHeader} title={AppStrings.businessOwnerDetails} />
        <View style={styles.besidePicture}>
          <View style={styles.fields}>
            <PersonForm
              email={this.field('email')}
              isStored={this.isOwnerStored}
              mobile={this.field('mobile')}
              name={this.field('name')}
              onPick={this.pickOwner}
            />
          </View>
          <EditablePicture
            {...picker}
            label="Photo"
            onChange={(picture) => this.setPicture({ photo: picture }, this.isOwnerStored)}
            owner={this.isOwnerStored ? { contactId } : undefined}
            picture={photo}
            placeholder={AppImages.PROFILE_PIC_PLACEHOLDER}
          />
        </View>
      </>,
      <UpdateContactDialog
        onCancelPress={() => this.setState({ showDialog: false })}
        onOkPress={this.update}
        visible={showDialog}
      />,
    );
  }

  private storedFields() {
    const { basicData, primaryContact, logoImage } = this.props.party;
    if (this.isNew) {
      const relationType = this.getNavigationParam('relationType') ?? 'customer';
      return {
        businessName: { value: this.getNavigationParam('businessName') ?? '' },
        aliasName: { value: '' },
        partyType: AppStrings[relationType],
        ...toPersonFields(),
      };
    }
    return {
      businessName: { value: basicData.name },
      aliasName: { value: basicData.aliasName },
      partyType: basicData.partyType ?? AppStrings.customer,
      logo: logoImage,
      ...toPersonFields({ ...primaryContact, phone: primaryContact.mobile }),
    };
  }

  private setPicture(picture: Partial<Pick<State, 'logo' | 'photo'>>, isStored: boolean) {
    this.setState((state) => ({ ...state, ...picture }));
    if (isStored) this.markSaved(picture);
  }

  private pickOwner = (contact: Contact) => {
    const owner = toPersonFields(contact);
    this.filledWith = { ...this.filledWith, primaryContactData: toContact(owner) };
    this.setState(owner);
    this.props.navigation.returnHere();
  };

  private get partyId() {
    return this.props.party.basicData.id ?? '';
  }

  private get isOwnerStored() {
    return !this.isNew && this.state.contactId !== '';
  }

  private get details(): { basicData: PartyNameUpdate; primaryContactData: Contact } {
    const { businessName, aliasName, partyType } = this.state;
    return {
      basicData: { name: businessName.value, aliasName: aliasName.value, partyType },
      primaryContactData: toContact(this.state),
    };
  }

  private save = () => {
    const { phone, notEmpty } = validationRules;
    if (!this.areValid({ businessName: notEmpty, mobile: phone, name: notEmpty })) return;
    if (this.uploads > 0) return this.showErrorUI(ErrorTexts.plzWaitImgUploading);
    if (this.isNew) this.create();
    else if (this.isOwnerStored && this.changesOtherParties()) this.setState({ showDialog: true });
    else this.update();
  };

  /**
   * Whether the owner's new details also reach other parties that have the same contact. Ignores the photo, because a
   * saved person's new photo is stored as soon as the user picks it.
   */
  private changesOtherParties() {
    const [owner, before] = [this.details.primaryContactData, this.filledWith.primaryContactData];
    const changes = Object.keys(changedFields(owner, before));
    return changes.some((name) => name !== 'profileImage') && !isAnotherPerson(before, owner);
  }

  private create() {
    const { dispatch, navigation } = this.props;
    const { basicData, primaryContactData } = this.details;
    const request = newPartyRequest(basicData, primaryContactData, this.state.logo);
    this.send(
      ({ onSuccess, onFailure, form }) =>
        dispatch(addPartyDetailsActions.saveNewPartyDetails(request, onSuccess, onFailure, form)),
      {
        success: 'Successfully Created',
        onSuccess: () => this.getNavigationParam('onSuccessCreation')?.(),
        onDone: () => navigation.replace('AddPartyScreen', { mode: AppStrings.edit }),
      },
    );
  }

  /**
   * If the type of the party has changed, says who owed the opening balance. Its side was proposed for the former type, so
   * it may be wrong now.
   */
  private balanceReminder(): string | undefined {
    const { openingBalance, balanceType } = this.props.party.basicData;
    const { name, partyType } = this.details.basicData;
    if (!Number(openingBalance) || partyType === this.filledWith.basicData.partyType) return undefined;
    return `Updated. By the opening balance, ${whoOwed(name, balanceType)} Rs. ${convertToCurrency(openingBalance)}`;
  }

  private update = () => {
    const { dispatch } = this.props;
    const { partyId, details, filledWith } = this;
    const { id: contactId } = details.primaryContactData;
    this.setState({ showDialog: false });
    this.send<Contact>(
      (callbacks) =>
        dispatch(
          addPartyDetailsActions.updatePartyBasicDetails({ partyId, contactId, ...details, filledWith, ...callbacks }),
        ),
      {
        success: this.balanceReminder() ?? 'Successfully Updated',
        staysOpen: true,
        onSuccess: (owner) => {
          this.filledWith = { ...details, primaryContactData: owner };
          this.setState({ contactId: owner.id, photo: owner.profileImage });
          dispatch(addPartyDetailsActions.updateAddPartyDetails({ partyId }));
        },
      },
    );
  };
}

/** Creates a party, or edits the name, type and owner of one. */
export const AddPartyBasicDetailScreen = connectScreen(({ addPartyDetailReducer }) => ({
  party: addPartyDetailReducer,
}))(Screen);

const styles = StyleSheet.create({
  besidePicture: { flexDirection: 'row' },
  fields: { flex: 1 },
  picture: { marginTop: 20, marginHorizontal: AppTheme.edge },
  secondHeader: { marginTop: 30 },
});
