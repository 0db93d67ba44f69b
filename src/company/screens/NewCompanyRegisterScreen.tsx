import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { GstinFill } from '@/services/gstinActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { formField } from '@/screen/FieldScreen';
import { pincodeProps, pincodeLookUp } from '@/screen/pincodeLookUp';
import { AnalyticsEvents, sendTrackEvent } from '@/services/analytics';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import { checkForErrors } from '@/services/errors';
import { type FileToUpload, storeFile } from '@/services/fileActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { DropdownField } from '@/ui/fields/DropdownField';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
import { FormImages } from '@/ui/images/FormImages';
import { PhotoPicker } from '@/ui/images/PhotoPicker';
import { AppTheme } from '@/ui/theme/AppTheme';
import { validationRules } from '@/utils/validation';
import { companiesActions } from '../companiesActions';
import { GstinLookUp } from '../components/GstinLookUp';
import { LogoTile } from '../components/LogoTile';
import type { GeoLocation, NewCompanyDetails } from '../types';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  industryTypes: ConfigurationEntry[];
  isFromHome: boolean;
}

interface State extends ScreenState {
  industry: FormField;
  /** The text on screen, not the key stored by the backend. */
  businessType: FormField;
  gstOrPan: FormField;
  legalBusinessName: FormField;
  streetName: FormField;
  country: FormField;
  pincode: FormField;
  city: FormField;
  state: FormField;
  logo?: Pick<NewCompanyDetails, 'logoUrl' | 'logoFile'>;
  isLogoUploading: boolean;
}

const SHOW_MESSAGE_AFTER_MS = 200;

const { GST_BUSINESS_TYPES } = AppConstants;
const businessTypes = Object.values(GST_BUSINESS_TYPES).map((value) => ({ value }));

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    industry: formField(),
    businessType: formField(),
    gstOrPan: formField(),
    legalBusinessName: formField(),
    streetName: formField(),
    country: formField(),
    pincode: formField(),
    city: formField(),
    state: formField(),
    isLogoUploading: false,
  };

  private readonly legalBusinessName = createRef<TextField>();
  private readonly streetName = createRef<TextField>();
  private readonly pincodeField = createRef<TextField>();
  private readonly city = createRef<TextField>();
  private readonly stateField = createRef<TextField>();

  private geoLoc?: GeoLocation;
  /** A GSTIN that was found in the GST register. It is accepted even if it breaks the rule for GSTINs. */
  private registeredGstin?: string;

  private readonly pincode = pincodeLookUp(
    this,
    (address) => {
      this.geoLoc = address?.geoLoc;
    },
    { clearsPlace: true },
  );

  override componentDidMount() {
    super.componentDidMount();
    void sendTrackEvent(AnalyticsEvents.companyRegFormScreen);
    this.props.dispatch(configurationActions.getIndustryTypes());
  }

  /** Always leads to the company list. `switchCompany` keeps the list from reopening a company by itself. */
  override handleBackClickEvent = () => {
    const { dispatch, isFromHome } = this.props;
    dispatch(companiesActions.unsetSwitchCompany({ switchCompany: true, isFromHome }));
    dispatch(navigationActions.showCompaniesListScreen());
  };

  override render() {
    const { industryTypes, navigation, dispatch } = this.props;
    const { industry, businessType, logo, isLogoUploading } = this.state;
    return (
      <View style={styles.screen}>
        <HeaderBar enableBackButton navigation={navigation} title={AppStrings.registerCompanyText} />
        {this.renderFields(
          <FormScrollView>
            <GstinLookUp onFailure={this.showErrorUI} onFound={this.fillFromRegister} />
            <View style={styles.row}>
              <View style={styles.half}>
                <DropdownField
                  data={industryTypes}
                  error={industry.error}
                  fontSize={14}
                  leftSideImage={FormImages.BUSINESSMAN}
                  onChangeText={(value) => this.setState({ industry: formField(value) })}
                  onReload={(callbacks) => dispatch(configurationActions.getIndustryTypes(callbacks))}
                  placeHolderText={AppStrings.industry}
                  value={industry.value}
                />
                <DropdownField
                  data={businessTypes}
                  error={businessType.error}
                  fontSize={14}
                  leftSideImage={FormImages.MONEY_BAG_HAND}
                  onChangeText={(value) =>
                    this.setState(({ gstOrPan }) => ({
                      businessType: formField(value),
                      gstOrPan: formField(gstOrPan.value),
                    }))
                  }
                  placeHolderText={AppStrings.gstBusiness}
                  value={businessType.value}
                />
              </View>
              <PhotoPicker
                label="Company logo"
                onFailure={this.showErrorUI}
                onPick={this.keepLogo}
                onUploading={(isUploading) => this.setState({ isLogoUploading: isUploading })}
                picture={
                  <LogoTile
                    isUploading={isLogoUploading}
                    url={logo?.logoFile?.uri ?? (logo?.logoUrl || undefined)?.url}
                  />
                }
                style={styles.logo}
              />
            </View>
            <TextField
              {...this.field('gstOrPan')}
              autoCapitalize="characters"
              autoFocus
              leftSideImage={AppImages.MONEY_BAG}
              nextFocus={this.legalBusinessName}
              placeHolderText={`${this.hasGST ? AppStrings.gstin : AppStrings.pan} (Optional)`}
            />
            <TextField
              {...this.field('legalBusinessName')}
              leftSideImage={FormImages.HANDSHAKE}
              nextFocus={this.streetName}
              placeHolderText={AppStrings.legalBusinessName}
              ref={this.legalBusinessName}
            />
            <TextField
              {...this.field('streetName')}
              leftSideImage={FormImages.BUSINESSMAN}
              nextFocus={this.pincodeField}
              placeHolderText={AppStrings.streetName}
              ref={this.streetName}
            />
            <TextField
              {...this.field('country')}
              leftSideImage={FormImages.BUSINESSMAN}
              placeHolderText={AppStrings.country}
            />
            <View style={styles.row}>
              <TextField
                {...this.field('pincode', this.pincode.onTextChange)}
                {...pincodeProps(this.state.pincode)}
                bgStyle={styles.half}
                keyboardType="numeric"
                leftSideImage={AppImages.PINCODE}
                nextFocus={this.city}
                onEndEditing={(pincode) => void this.pincode.ensureLookedUp(pincode)}
                placeHolderText={AppStrings.pincode}
                ref={this.pincodeField}
              />
              <TextField
                {...this.field('city')}
                bgStyle={styles.half}
                leftSideImage={AppImages.CITY}
                nextFocus={this.stateField}
                placeHolderText={AppStrings.city}
                ref={this.city}
              />
            </View>
            <TextField
              {...this.field('state')}
              leftSideImage={AppImages.STATE}
              placeHolderText={AppStrings.state}
              ref={this.stateField}
            />
            <RoundedButton
              containerStyle={styles.next}
              onPress={this.onNextClick}
              title={AppStrings.next}
              titleColor={AppColors.white}
            />
          </FormScrollView>,
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private get hasGST() {
    return this.state.businessType.value !== AppStrings.unregisteredBusiness;
  }

  /** Fills the form with the entry from the GST register. City and country come from the pincode look-up. */
  private fillFromRegister = ({ gst, gstBusinessType, name, pin = '', state, addr, panCard }: GstinFill) => {
    const businessType = GST_BUSINESS_TYPES[gstBusinessType.toLowerCase()];
    this.pincode.lookedUpCode = '';
    this.registeredGstin = gst;
    this.setState(
      (form) => ({
        legalBusinessName: formField(name),
        streetName: formField(addr),
        pincode: formField(pin),
        city: formField(),
        state: formField(state),
        gstOrPan: formField(businessType === AppStrings.unregisteredBusiness ? panCard : gst),
        businessType: businessType ? formField(businessType) : form.businessType,
      }),
      () => void this.pincode.ensureLookedUp(pin),
    );
  };

  /** Files belong to a company. If none is open, the logo stays on the phone until the new company exists. */
  private keepLogo = async (file: FileToUpload, { onSuccess, onFailure }: Required<Callbacks>) => {
    const token = await localStorageHelper.getItemFromStorage(StorageKeys.COMPANY_ACCESS_TOKEN).catch(() => null);
    if (!token) {
      this.setState({ logo: { logoUrl: '', logoFile: file } });
      return onSuccess();
    }
    const messageTimer = setTimeout(() => this.showErrorUI('Uploading Company Image...'), SHOW_MESSAGE_AFTER_MS);
    try {
      const logoUrl = await storeFile(file);
      this.setState({ logo: { logoUrl } });
      onSuccess();
      this.showErrorUI('Uploaded Successfully');
    } catch (failure) {
      onFailure(checkForErrors(failure));
    } finally {
      clearTimeout(messageTimer);
    }
  };

  /** First waits for the pincode look-up, which fills in parts of the address. */
  private onNextClick = () => {
    void sendTrackEvent(AnalyticsEvents.companyRegBtnClick);
    this.sendAfter(this.pincode.ensureLookedUp(this.state.pincode.value), (isFound) =>
      this.goToPasswordScreen(isFound),
    );
  };

  private goToPasswordScreen(isPincodeFound: boolean) {
    const { notEmpty, gstin, pincode, onlyNumbers } = validationRules;
    const isWhole = pincode.validation.test(this.state.pincode.value);
    const isFilled = this.areValid({
      industry: notEmpty,
      legalBusinessName: notEmpty,
      country: notEmpty,
      streetName: notEmpty,
      city: notEmpty,
      state: notEmpty,
      businessType: notEmpty,
      ...(this.hasGST && this.state.gstOrPan.value !== this.registeredGstin && { gstOrPan: gstin }),
      // After a failed look-up the field already shows its own error.
      ...(isPincodeFound && { pincode: isWhole ? onlyNumbers : pincode }),
    });
    if (!isFilled) return;
    if (!isPincodeFound) return this.refuseForm();
    if (this.state.isLogoUploading) return this.showErrorUI(ErrorTexts.plzWaitImgUploading);
    this.props.dispatch(
      navigationActions.showNewCompanyRegisterPasswordScreen({
        companyDetails: this.companyDetails(),
        bankDetails: { accountName: '', accountNumber: '', bankName: '', branch: '', ifscCode: '' },
      }),
    );
  }

  private companyDetails(): NewCompanyDetails {
    const { industry, businessType, gstOrPan, legalBusinessName, streetName } = this.state;
    const { pincode, city, state, country, logo } = this.state;
    const taxNumber = gstOrPan.value.trim().toUpperCase();
    return {
      industry: industry.value,
      name: legalBusinessName.value.trim(),
      address: streetName.value.trim(),
      pincode: pincode.value,
      city: city.value.trim(),
      state: state.value.trim(),
      country: country.value.trim(),
      gstBusinessType: businessType.value,
      geoLoc: this.geoLoc ?? { lat: 0, lng: 0 },
      gstin: this.hasGST ? taxNumber : '',
      pancard: this.hasGST ? '' : taxNumber,
      logoUrl: '',
      ...logo,
      form: this.sentForm,
    };
  }
}

/** The form for a new company. The next screen asks for its password. */
export const NewCompanyRegisterScreen = connectScreen(({ configuration, companyLogin }) => ({
  industryTypes: configuration.industryTypes,
  isFromHome: companyLogin.isFromHome,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  row: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  logo: { width: 80, height: 80, marginHorizontal: AppTheme.edge },
  next: { alignItems: 'center', marginTop: 32 },
});
