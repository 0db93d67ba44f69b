import { createRef } from 'react';
import { getBillingAddress, getShippingAddress, isSameAddress } from '@/parties/party';
import type { PartyShippingAddress } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { pincodeProps, pincodeLookUp } from '@/screen/pincodeLookUp';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { addressLine } from '../components/addressLine';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { ShippingAddress, VoucherParty } from '../model/types';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddShippingDetailsScreen: {
      /** The party's stored addresses. */
      shippingInfo?: PartyShippingAddress[];
      voucherType: PurchaseSalesVoucherKey;
    };
  }
}

interface Props extends ScreenProps<'AddShippingDetailsScreen'> {
  dispatch: AppDispatch;
  party?: VoucherParty;
  shippingAddress?: ShippingAddress;
}

interface AddressFields {
  address: FormField;
  pincode: FormField;
  city: FormField;
  state: FormField;
}

interface State extends ScreenState, AddressFields {
  isSameAsBilling: boolean;
  /** The id of the chosen address. Needed because several stored addresses can have the same text. */
  storedId?: string;
}

const fieldsOf = ({ address, pincode, city, state }: ShippingAddress = {}): AddressFields => ({
  address: { value: address ?? '' },
  pincode: { value: String(pincode ?? '') },
  city: { value: city ?? '' },
  state: { value: state ?? '' },
});

const nameOf = (address: ShippingAddress): string => [address.name, addressLine(address)].filter(Boolean).join(', ');

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    storedId: this.props.shippingAddress?.id,
    isSameAsBilling: !this.props.shippingAddress || isSameAddress(this.props.shippingAddress, this.props.party ?? {}),
    ...fieldsOf(this.props.shippingAddress ?? this.billingAddress),
  };

  private readonly pincode = createRef<TextField>();
  private readonly city = createRef<TextField>();
  private readonly stateName = createRef<TextField>();
  private readonly place = pincodeLookUp(this);

  override render() {
    const stored = this.storedAddresses.map((address) => ({ address, value: nameOf(address) }));
    return this.renderForm(
      { title: AppStrings.navShippingDetails, action: AppStrings.add, onAction: this.add },
      <>
        <CheckBox
          checkBoxColor={AppColors.shippingAddressCheckBox}
          isChecked={this.state.isSameAsBilling && isSameAddress(this.typed, this.billingAddress ?? {})}
          onClick={this.copyBilling}
          rightText={AppStrings.sameAsBillingDetails}
          style={{ alignItems: 'flex-start', marginTop: 10, marginHorizontal: AppTheme.edge }}
        />
        {stored.length > 0 && (
          <DropdownField
            data={stored}
            dropdownPosition={0}
            onChangeText={(_name, index) => this.fill(stored[index].address)}
            placeHolderText={AppStrings.storedAddress}
            value={this.stored && nameOf(this.stored)}
          />
        )}
        <TextField {...this.field('address')} nextFocus={this.pincode} placeHolderText={AppStrings.address} />
        <TextField
          {...this.field('pincode', this.place.onTextChange)}
          {...pincodeProps(this.state.pincode)}
          keyboardType="numeric"
          nextFocus={this.city}
          onEndEditing={this.place.onEndEditing}
          placeHolderText={AppStrings.pincode}
          ref={this.pincode}
        />
        <TextField
          {...this.field('city')}
          nextFocus={this.stateName}
          placeHolderText={AppStrings.city}
          ref={this.city}
        />
        <TextField {...this.field('state')} placeHolderText={AppStrings.state} ref={this.stateName} />
      </>,
    );
  }

  private get billingAddress(): ShippingAddress | undefined {
    const { party } = this.props;
    return party && getBillingAddress(party);
  }

  private get storedAddresses(): PartyShippingAddress[] {
    const { party } = this.props;
    return (party && getShippingAddress(party)) ?? [];
  }

  private get typed(): ShippingAddress {
    const { address, pincode, city, state } = this.state;
    return { address: address.value, pincode: pincode.value, city: city.value, state: state.value };
  }

  /** The stored address that matches the fields, if there is one. */
  private get stored(): PartyShippingAddress | undefined {
    const same = this.storedAddresses.filter((address) => isSameAddress(address, this.typed));
    return same.find(({ id }) => id === this.state.storedId) ?? same[0];
  }

  private copyBilling = (isSameAsBilling: boolean) =>
    this.fill(isSameAsBilling ? this.billingAddress : undefined, isSameAsBilling);

  private fill(address?: ShippingAddress, isSameAsBilling = false) {
    const fields = fieldsOf(address);
    this.place.lookedUpCode = fields.pincode.value;
    this.setState({ isSameAsBilling, storedId: address?.id, ...fields });
  }

  /** First waits for the pincode look-up, which fills in the city and state. */
  private add = () =>
    this.sendAfter(this.place.ensureLookedUp(this.state.pincode.value), (isGood) =>
      isGood ? this.apply() : this.refuseForm(),
    );

  private apply = () => {
    const { id, name } = this.stored ?? {};
    this.props.dispatch(
      addPurchaseSalesVoucherActions.addShippingDetails({
        shippingDetails: { ...this.typed, geoLoc: { lat: 0, lng: 0 }, ...(id && { id }), ...(name && { name }) },
        voucherType: this.getNavigationParam('voucherType'),
      }),
    );
    this.goBack();
  };
}

export const AddShippingDetailsScreen = connectScreen(({ purchaseVoucherSummary: { party, shippingAddress } }) => ({
  party,
  shippingAddress,
}))(Screen);
