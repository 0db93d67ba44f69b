import { createRef } from 'react';
import { getBillingAddress, getShippingAddress, isSameAddress } from '@/parties/party';
import type { PartyShippingAddress } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { pincodeLookUp } from '@/screen/pincodeLookUp';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { CheckBox } from '@/ui/selection/CheckBox';
import { stateNameOf } from '@/utils/states';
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
}

const fieldsOf = ({ address, pincode, city, state }: ShippingAddress = {}): AddressFields => ({
  address: { value: address ?? '' },
  pincode: { value: String(pincode ?? '') },
  city: { value: city ?? '' },
  state: { value: state ?? '' },
});

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    isSameAsBilling: !this.props.shippingAddress || isSameAddress(this.props.shippingAddress, this.props.party ?? {}),
    ...fieldsOf(this.props.shippingAddress ?? this.billingAddress),
  };

  private readonly pincode = createRef<TextField>();
  private readonly city = createRef<TextField>();
  private readonly stateName = createRef<TextField>();
  private readonly place = pincodeLookUp(this);

  override render() {
    return this.renderForm(
      { title: AppStrings.navShippingDetails, action: AppStrings.add, onAction: this.add },
      <>
        <CheckBox
          checkBoxColor={AppColors.shippingAddressCheckBox}
          isChecked={this.state.isSameAsBilling}
          onClick={this.copyBilling}
          rightText={AppStrings.sameAsBillingDetails}
          style={{ alignItems: 'flex-start', marginTop: 10, marginHorizontal: 10 }}
        />
        <TextField {...this.field('address')} nextFocus={this.pincode} placeHolderText={AppStrings.address} />
        <TextField
          {...this.field('pincode')}
          keyboardType="numeric"
          nextFocus={this.city}
          onEndEditing={this.place.leave}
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

  private copyBilling = (isSameAsBilling: boolean) => {
    const fields = fieldsOf(isSameAsBilling ? this.billingAddress : undefined);
    this.place.known = fields.pincode.value;
    this.setState({ isSameAsBilling, ...fields });
  };

  /** The tax depends on the state, which may still be on its way. */
  private add = () => this.sendAfter(this.place.complete(this.state.pincode.value), (isGood) => isGood && this.apply());

  private apply = () => {
    const { address, pincode, city, state } = this.state;
    const { party, dispatch } = this.props;
    const id = party && getShippingAddress(party)?.[0]?.id;
    dispatch(
      addPurchaseSalesVoucherActions.addShippingDetails({
        shippingDetails: {
          address: address.value,
          pincode: pincode.value,
          city: city.value,
          state: stateNameOf(state.value),
          geoLoc: { lat: 0, lng: 0 },
          ...(id && { id }),
        },
        voucherType: this.getNavigationParam('voucherType'),
      }),
    );
    this.goBack();
  };
}

/** Where the goods of a sales or purchase voucher go. */
export const AddShippingDetailsScreen = connectScreen(({ purchaseVoucherSummary: { party, shippingAddress } }) => ({
  party,
  shippingAddress,
}))(Screen);
