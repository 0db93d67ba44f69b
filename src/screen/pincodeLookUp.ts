import { delay } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { createPincodeLookUp, type GeocodedAddress } from '@/services/googleMapsService';
import { SLOW_RESPONSE_MS, waitingSignal } from '@/services/waiting';
import { type FieldError, type ValidationRule, validationRules } from '@/utils/validation';
import { FieldLookUp } from './FieldLookUp';
import { type FormField, lookedUpField } from './FieldScreen';

interface AddressFields {
  pincode: FormField;
  city: FormField;
  state: FormField;
  country?: FormField;
}

/** A form with an address. Screens derived from `BaseScreen` match this type. */
interface AddressForm {
  state: Readonly<AddressFields>;
  validation(rule: ValidationRule, value: string, fieldName: 'pincode'): void;
  fillIn(fields: Partial<AddressFields>, asked: Readonly<AddressFields>): void;
}

const blank = { value: '' };

const errorOf = (text: string): FieldError => ({ hasError: true, text, showImage: false });

/** Pincodes that a look-up has found not to exist. */
const unknownPincodes = new Set<string>();

/** Whether a pincode is written as on letterheads, like "600 017". Foreign postcodes like "114 55" are left alone. */
const isSpaced = (text: string) => /\s/.test(text) && /^\s*\d{3}\s?\d{3}\s*$/.test(text);

/**
 * More props for a pincode field. Sending the form clears the field's own error, but a pincode that does not exist
 * keeps its error until the user changes it. The field drops the space of "600 017" once the pincode is complete.
 */
export const pincodeProps = ({ value, error }: FormField) => ({
  error: !error?.hasError && unknownPincodes.has(value) ? errorOf(AppStrings.errFetchingCityUsingPincode) : error,
  accepts: (text: string) => !isSpaced(text),
});

/**
 * Fills in the city, state and country of an address from its pincode:
 *
 *   <TextField
 *     {...this.field('pincode', this.place.onTextChange)}
 *     {...pincodeProps(this.state.pincode)}
 *     onEndEditing={this.place.onEndEditing}
 *   />
 *
 * `onFound` receives the address, or undefined while it is unknown. If nothing is found, the form keeps its city and
 * state, because the tax on a party's bills depends on them. With `clearsPlace` it empties them instead, for forms that
 * must not keep the place of another pincode.
 */
export const pincodeLookUp = (
  form: AddressForm,
  onFound?: (address?: GeocodedAddress) => void,
  { clearsPlace = false } = {},
): FieldLookUp => {
  const lookUp = createPincodeLookUp();
  /**
   * A pincode whose look-up has not succeeded yet, and the form as it was when that look-up began. The city and state
   * in `asked` still belong to the previous pincode.
   */
  let unanswered: { pincode: string; asked: Readonly<AddressFields> } | undefined;
  /** The pincode that the user has stopped waiting for. */
  let stopped: string | undefined;
  const ask = async (pincode: string) => {
    const before = unanswered?.pincode === pincode ? unanswered.asked : undefined;
    const hasTypedState = before !== undefined && before.state.value !== form.state.state.value;
    // If the user has typed the state or has stopped waiting before, the form waits only briefly for the service.
    const canGoOn = hasTypedState || stopped === pincode;
    const { city, state, country } = before ?? form.state;
    const asked = { ...form.state, city, state, country };
    let isGood = canGoOn;
    unanswered = { pincode, asked };
    onFound?.();
    const answer = lookUp(pincode, {
      onSuccess: (address) => {
        const { city, state, country } = address;
        isGood = true;
        unanswered = undefined;
        // The user has entered another pincode by now, so this address is outdated.
        if (place.lookedUpCode !== pincode && form.state.pincode.value !== pincode) return;
        // If the user stopped waiting, `FieldLookUp` has forgotten the code. The result has arrived after all.
        place.lookedUpCode = pincode;
        unknownPincodes.delete(pincode);
        onFound?.(address);
        form.fillIn(
          {
            pincode: { value: pincode },
            ...(city && { city: lookedUpField(city) }),
            ...(state && { state: lookedUpField(state) }),
            ...(country && asked.country && { country: lookedUpField(country) }),
          },
          asked,
        );
      },
      onFailure: (failure) => {
        const isUnknown = failure === AppStrings.errFetchingCityUsingPincode;
        if (isUnknown) unknownPincodes.add(pincode);
        isGood &&= !isUnknown;
        // With `clearsPlace`, the form does not keep the city and state of the previous pincode.
        if (isUnknown || clearsPlace) unanswered = undefined;
        if (waitingSignal().aborted) stopped = pincode;
        const error = errorOf(failure || 'Invalid pincode');
        form.fillIn({ pincode: { value: pincode, error }, ...(clearsPlace && { city: blank, state: blank }) }, asked);
      },
    });
    await (canGoOn ? Promise.race([answer, delay(SLOW_RESPONSE_MS / 2)]) : answer);
    return isGood;
  };
  const isWhole = (pincode: string) => /^\d{6}$/.test(pincode);
  // Only checks incomplete pincodes. A complete one may show the error of its look-up, which this check would clear.
  const recheck = (pincode: string) => {
    if (!isWhole(pincode)) form.validation(validationRules.pincode, pincode, 'pincode');
  };
  const isMissing = () => {
    const { pincode, city, state } = form.state;
    return unanswered?.pincode === pincode.value || (city.value === '' && state.value === '');
  };
  const place = new FieldLookUp(form.state.pincode.value, ask, { isWhole, recheck, isMissing });
  return place;
};
