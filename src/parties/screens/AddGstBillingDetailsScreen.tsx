import { StyleSheet, View } from 'react-native';
import type { GeoLocation } from '@/company/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { FieldLookUp } from '@/screen/FieldLookUp';
import { formField } from '@/screen/FieldScreen';
import { pincodeProps, pincodeLookUp } from '@/screen/pincodeLookUp';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { getDropDownPosition } from '@/utils/lists';
import { validationRules } from '@/utils/validation';
import type { PartyBasicData } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import type { GstBillingDetails } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddGstBillingDetailsScreen: {
      mode?: string;
      /** Called after the form has been saved, even if nothing has changed. */
      onSaved?: (details: GstBillingDetails) => void;
    };
  }
}

interface Props extends ScreenProps<'AddGstBillingDetailsScreen'> {
  dispatch: AppDispatch;
  party: PartyBasicData;
}

interface Fields {
  gstNum: FormField;
  panCard: FormField;
  address: FormField;
  pincode: FormField;
  city: FormField;
  state: FormField;
  country: FormField;
}

interface State extends ScreenState, Fields {
  /** The label that the user sees, not the key that the backend stores. */
  buisnessType: string;
}

const { GST_BUSINESS_TYPES, GST_BUSINESS_TYPES_KEY } = AppConstants;
const businessTypes = Object.values(GST_BUSINESS_TYPES).map((value) => ({ value }));

const typeOf = ({ buisnessType }: PartyBasicData): string =>
  GST_BUSINESS_TYPES[buisnessType] ?? AppStrings.unregisteredBusiness;

const fieldsOf = ({ gst, panCard, addr, pin, city, state, country }: PartyBasicData): Fields => ({
  gstNum: { value: gst },
  panCard: { value: panCard },
  address: { value: addr },
  pincode: { value: pin },
  city: { value: city },
  state: { value: state },
  country: { value: country },
});

/** GSTIN and PAN are saved in capitals, however the user has typed them. */
const codeOf = ({ value }: FormField) => value.trim().toUpperCase();

const detailsOf = (
  { gstNum, panCard, address, pincode, city, state, country }: Fields,
  businessType: string,
): GstBillingDetails => ({
  gstBusinessType: GST_BUSINESS_TYPES_KEY[businessType],
  gstin: codeOf(gstNum),
  pancard: codeOf(panCard),
  address: address.value,
  pincode: pincode.value,
  city: city.value,
  state: state.value,
  country: country.value,
});

const storedDetails = (party: PartyBasicData) => detailsOf(fieldsOf(party), typeOf(party));

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, buisnessType: typeOf(this.props.party), ...fieldsOf(this.props.party) };

  private filledWith = storedDetails(this.props.party);

  /** The location found by the pincode look-up. While it is undefined, the backend keeps the stored location. */
  private geoLoc?: GeoLocation;

  private readonly pincode = pincodeLookUp(this, (address) => {
    this.geoLoc = address?.geoLoc;
  });

  private readonly gstin = new FieldLookUp(this.state.gstNum.value, (gstin) => this.lookUpGstin(gstin));
  /**
   * A GSTIN whose look-up is running or has failed, and the form as it was at the first attempt. The look-up does not
   * overwrite fields that the user has edited since.
   */
  private unanswered?: { gstin: string; asked: Readonly<State> };

  /** If the party's profile loads after the form has opened, it fills the fields that the user has not changed. */
  override componentDidUpdate({ party: previousParty }: Props) {
    const { party } = this.props;
    if (party === previousParty) return;
    this.filledWith = storedDetails(party);
    const [before, now] = [fieldsOf(previousParty), fieldsOf(party)];
    this.markSaved({ ...now, buisnessType: typeOf(party) });
    const names = Object.keys(now) as (keyof Fields)[];
    const isUntouched = (name: keyof Fields) => this.state[name].value === before[name].value;
    if (isUntouched('pincode')) this.pincode.lookedUpCode = party.pin;
    if (isUntouched('gstNum')) this.gstin.lookedUpCode = party.gst;
    this.setState((state) => {
      const untouched = names.filter((name) => state[name].value === before[name].value);
      const isTypeUntouched = state.buisnessType === typeOf(previousParty);
      return {
        ...state,
        ...Object.fromEntries(untouched.map((name) => [name, now[name]])),
        buisnessType: isTypeUntouched ? typeOf(party) : state.buisnessType,
      };
    });
  }

  override render() {
    const { buisnessType, gstNum } = this.state;
    const { isRegistered } = this;
    const label = (text: string) => (isRegistered ? `${text} *` : text);
    return this.renderForm(
      { title: AppStrings.gstBillingDetails, action: AppStrings.save, onAction: this.save },
      <>
        <DropdownField
          data={businessTypes}
          dropdownPosition={getDropDownPosition(businessTypes)}
          onChangeText={this.changeType}
          placeHolderText={AppStrings.getBusinessType}
          value={buisnessType}
        />
        {isRegistered && (
          <TextField
            {...this.field('gstNum')}
            autoCapitalize="characters"
            onEndEditing={() => void this.gstin.ensureLookedUp(codeOf(gstNum))}
            placeHolderText={AppStrings.gstin}
          />
        )}
        <TextField {...this.field('panCard')} autoCapitalize="characters" placeHolderText={AppStrings.pancard} />
        <TextField {...this.field('address')} multiline placeHolderText={label(AppStrings.billingAddress)} />
        <View style={styles.row}>
          <TextField
            {...this.field('pincode', this.pincode.onTextChange)}
            {...pincodeProps(this.state.pincode)}
            bgStyle={styles.half}
            keyboardType="numeric"
            onEndEditing={this.pincode.onEndEditing}
            placeHolderText={label(AppStrings.pincode)}
          />
          <TextField {...this.field('city')} bgStyle={styles.half} placeHolderText={label(AppStrings.city)} />
        </View>
        <View style={styles.row}>
          <TextField {...this.field('state')} bgStyle={styles.half} placeHolderText={AppStrings.state} />
          <TextField {...this.field('country')} bgStyle={styles.half} placeHolderText={label(AppStrings.country)} />
        </View>
      </>,
    );
  }

  private get isRegistered() {
    return this.state.buisnessType !== AppStrings.unregisteredBusiness;
  }

  private changeType = (buisnessType: string) =>
    this.setState(({ gstNum, address, pincode, city, state }) => {
      // A GSTIN whose look-up has failed is cleared. A valid one stays, in case the user switches back.
      if (gstNum.error?.hasError) this.gstin.lookedUpCode = '';
      return {
        buisnessType,
        gstNum: formField(gstNum.error?.hasError ? '' : gstNum.value),
        address: formField(address.value),
        pincode: formField(pincode.value),
        city: formField(city.value),
        state: formField(state.value),
      };
    });

  /** Fills the form from the GST register. The register has no city, so the pincode look-up adds that. */
  private async lookUpGstin(gstin: string): Promise<boolean> {
    const { gstNum } = this.state;
    const asked = this.unanswered?.gstin === gstin ? { ...this.unanswered.asked, gstNum } : this.state;
    this.unanswered = { gstin, asked };
    const { reply: business, failure: text } = await this.props.dispatch(
      addPartyDetailsActions.getPartyGSTDetails({ gstin }),
    );
    if (this.gstin.lookedUpCode !== gstin) return false;
    if (!business) {
      // Perhaps only the network failed, so leaving the field again repeats the look-up.
      this.gstin.lookedUpCode = '';
      this.showErrorUI(text);
      this.fillIn({ gstNum: { value: gstin, error: { hasError: true, text, showImage: false } } }, asked);
      return false;
    }
    this.unanswered = undefined;
    const { addr, pin, state, panCard } = business;
    const fields = {
      gstNum: formField(gstin),
      // Where the register has no data, the user's own entries stay.
      ...(panCard && { panCard: formField(panCard) }),
      ...(addr && { address: formField(addr) }),
      ...(pin && { pincode: formField(pin) }),
      ...(state && { state: formField(state) }),
    };
    await new Promise<void>((goOn) => this.fillIn(fields, asked, goOn));
    return this.pincode.ensureLookedUp(this.state.pincode.value);
  }

  private completeLookUps = async () => {
    if (this.isRegistered && !(await this.gstin.ensureLookedUp(codeOf(this.state.gstNum)))) return false;
    return this.pincode.ensureLookedUp(this.state.pincode.value);
  };

  /** Waits for the look-ups, because they fill in the state, and the tax of every invoice depends on it. */
  private save = () =>
    this.sendAfter(this.completeLookUps(), (isGood) => (isGood ? this.sendDetails() : this.refuseForm()));

  private sendDetails = () => {
    const { notEmpty } = validationRules;
    const { isRegistered, geoLoc } = this;
    // The GSTIN needs no rule: it may be empty, and the look-up has already checked any other.
    const rules = { address: notEmpty, pincode: notEmpty, state: notEmpty, city: notEmpty };
    if (isRegistered && !this.areValid(rules)) return;

    const { dispatch, party } = this.props;
    const data = { ...detailsOf(this.state, this.state.buisnessType), geoLoc };
    const section = { partyId: party.id ?? '', data, filledWith: this.filledWith };
    this.send((callbacks) => dispatch(addPartyDetailsActions.updateGstBilling({ ...section, ...callbacks })), {
      success: 'Successfully Updated',
      onSuccess: () => this.getNavigationParam('onSaved')?.(data),
    });
  };
}

/** Edits the GST registration, PAN and billing address of a party. */
export const AddGstBillingDetailsScreen = connectScreen(({ addPartyDetailReducer: { basicData } }) => ({
  party: basicData,
}))(Screen);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
});
