import { createRef } from 'react';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { FormField, ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { pincodeProps, pincodeLookUp } from '@/screen/pincodeLookUp';
import type { FormCallbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { validationRules } from '@/utils/validation';
import type { PartyBasicData } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import type { EntryParams } from '../entryParams';
import { isSameAddress } from '../party';
import type { PartyShippingAddress } from '../types';
import { type EntryScreenProps, PartyEntryScreen } from './PartyEntryScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddShippingAddressScreen: EntryParams;
  }
}

interface Props extends EntryScreenProps {
  billing: PartyBasicData;
  addresses: PartyShippingAddress[];
}

interface AddressFields {
  shopName: FormField;
  address: FormField;
  pincode: FormField;
  city: FormField;
  state: FormField;
}

interface State extends ScreenState, AddressFields {
  isChecked: boolean;
}

const fieldsOf = ({ name, address, pincode, city, state }: PartyShippingAddress = {}): AddressFields => ({
  shopName: { value: name ?? '' },
  address: { value: address ?? '' },
  pincode: { value: String(pincode ?? '') },
  city: { value: city ?? '' },
  state: { value: state ?? '' },
});

const billingOf = ({ name, addr, pin, city, state }: PartyBasicData): PartyShippingAddress => ({
  name,
  address: addr,
  pincode: pin,
  city,
  state,
});

class Screen extends PartyEntryScreen<Props, State> {
  private readonly stored = this.entryOf(this.props.addresses);
  override state: State = {
    isLoading: false,
    isChecked: this.isNew,
    ...fieldsOf(this.isNew ? billingOf(this.props.billing) : this.stored),
  };

  private readonly filledWith = this.entry;

  private readonly address = createRef<TextField>();
  private readonly pincode = createRef<TextField>();
  private readonly city = createRef<TextField>();
  private readonly stateName = createRef<TextField>();
  private readonly place = pincodeLookUp(this);

  override render() {
    return this.renderEntry(
      { title: AppStrings.navShippingDetails, entry: AppStrings.shippingAddr },
      <>
        <CheckBox
          checkBoxColor={AppColors.shippingAddressCheckBox}
          isChecked={this.state.isChecked && isSameAddress(this.entry, billingOf(this.props.billing))}
          onClick={this.copyBilling}
          rightText={AppStrings.sameAsBillingDetails}
          style={{ alignItems: 'flex-start', marginTop: 10, marginHorizontal: AppTheme.edge }}
        />
        <TextField
          {...this.field('shopName')}
          leftSideImage={AppImages.SHOP}
          nextFocus={this.address}
          placeHolderText={AppStrings.shopName}
        />
        <TextField
          {...this.field('address')}
          leftSideImage={AppImages.ADDRESS}
          multiline
          nextFocus={this.pincode}
          placeHolderText={AppStrings.address}
          ref={this.address}
        />
        <TextField
          {...this.field('pincode', this.place.onTextChange)}
          {...pincodeProps(this.state.pincode)}
          keyboardType="numeric"
          leftSideImage={AppImages.PINCODE}
          nextFocus={this.city}
          onEndEditing={this.place.onEndEditing}
          placeHolderText={AppStrings.pincode}
          ref={this.pincode}
        />
        <TextField
          {...this.field('city')}
          leftSideImage={AppImages.CITY}
          nextFocus={this.stateName}
          placeHolderText={AppStrings.city}
          ref={this.city}
        />
        <TextField
          {...this.field('state')}
          leftSideImage={AppImages.STATE}
          placeHolderText={AppStrings.state}
          ref={this.stateName}
        />
      </>,
    );
  }

  /** Ticking the box copies the billing address. Unticking it restores the saved address or empties the fields. */
  private copyBilling = (isChecked: boolean) => {
    const fields = fieldsOf(isChecked ? billingOf(this.props.billing) : this.stored);
    this.place.lookedUpCode = fields.pincode.value;
    this.setState({ isChecked, ...fields });
  };

  protected override completeLookUps() {
    return this.place.ensureLookedUp(this.state.pincode.value);
  }

  protected isComplete() {
    const { notEmpty } = validationRules;
    return this.areValid({ address: notEmpty, pincode: notEmpty, state: notEmpty, city: notEmpty });
  }

  private get entry() {
    const { shopName, address, pincode, city, state } = this.state;
    return {
      address: address.value,
      pincode: pincode.value,
      city: city.value,
      state: state.value,
      name: shopName.value,
      geoLoc: { lat: 0, lng: 0 },
      id: this.stored?.id ?? '',
    };
  }

  protected save(callbacks: Required<FormCallbacks>) {
    const { dispatch, partyId } = this.props;
    const { entry: data, filledWith } = this;
    const { addPartyShippingAddress, updatePartyShippingAddress } = addPartyDetailsActions;
    dispatch(
      this.isNew
        ? addPartyShippingAddress({ partyId, data, ...callbacks })
        : updatePartyShippingAddress({ partyId, addressId: data.id, data, filledWith, ...callbacks }),
    );
  }

  protected blankFields() {
    this.place.lookedUpCode = '';
    return { isChecked: false, ...fieldsOf() };
  }
}

/** Adds or edits a shipping address of the party. */
export const AddShippingAddressScreen = connectScreen(({ addPartyDetailReducer: { basicData, shippingDetails } }) => ({
  partyId: basicData.id ?? '',
  billing: basicData,
  addresses: shippingDetails.address,
}))(Screen);
