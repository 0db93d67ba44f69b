import { AppStrings } from '@/resources/AppStrings';
import { GEOCODER_URL, GOOGLE_MAPS_API_KEY, GOOGLE_MAPS_URL } from '@/resources/environment';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { validate, validationRules } from '@/utils/validation';
import { fetchInTime } from './backendService';
import { createRequestCounter } from './latestRequest';
import { path } from './path';
import type { Callbacks } from './task';

/** The address that belongs to a pincode. The service does not know all parts of every address. */
export interface GeocodedAddress {
  state?: string;
  city?: string;
  country?: string;
  geoLoc?: { lat: number; lng: number };
}

interface AddressComponent {
  types: string[];
  long_name: string;
  short_name: string;
}

interface GeocoderReply {
  status: string;
  results?: { address_components?: AddressComponent[]; geometry?: { location?: GeocodedAddress['geoLoc'] } }[];
  error?: { message?: string };
  error_message?: string;
}

/** The parts of an address that are in one component of the reply. Later components override earlier ones. */
const partsOf = ({ types, long_name, short_name }: AddressComponent): GeocodedAddress => ({
  ...(types.includes('administrative_area_level_1') && { state: long_name }),
  ...(types.includes('administrative_area_level_2') && { city: short_name }),
  ...(types.includes('locality') && { city: short_name }),
  ...(types.includes('country') && { country: long_name }),
});

const isSetUp = () => GEOCODER_URL !== GOOGLE_MAPS_URL || GOOGLE_MAPS_API_KEY !== '';

export const googleMapsService = {
  /** Rejects with a text for the user. */
  fetchGeocodedData: async ({ postalCode }: { postalCode: string }): Promise<GeocodedAddress> => {
    if (!isSetUp()) throw 'Pincodes cannot be looked up: the service is not set up';
    const query = path`/maps/api/geocode/json?address=${postalCode}&key=${GOOGLE_MAPS_API_KEY}`;
    const reply = await fetchInTime(GEOCODER_URL + query);
    const content: GeocoderReply | undefined = await reply.json().catch(() => undefined);
    if (!content) throw ErrorTexts.somethingWentWrong;
    const { status, results, error, error_message } = content;
    if (status !== 'OK') throw error?.message || error_message || AppStrings.errFetchingCityUsingPincode;

    const { address_components: components, geometry } = results?.[0] ?? {};
    if (!components?.length) throw 'Invalid pincode';
    return Object.assign({}, ...components.map(partsOf), geometry?.location && { geoLoc: geometry.location });
  },
};

const addressOf = async (pincode: string): Promise<GeocodedAddress> => {
  await validate(pincode, validationRules.pincode);
  await validate(pincode, validationRules.onlyNumbers);
  return googleMapsService.fetchGeocodedData({ postalCode: pincode });
};

/**
 * Creates the function with which a form looks up the address of a typed pincode. If another pincode is looked up
 * before the reply arrives, the reply is dropped. `onFailure` gets the error text for the pincode's field.
 */
export const createPincodeLookUp = () => {
  const countLookUp = createRequestCounter();
  return async (pincode: string, { onSuccess, onFailure }: Callbacks<GeocodedAddress>): Promise<void> => {
    const isLatest = countLookUp();
    await addressOf(pincode).then(
      (address) => isLatest() && onSuccess?.(address),
      (text) => isLatest() && onFailure?.(text),
    );
  };
};
