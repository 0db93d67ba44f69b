import { StyleSheet, View } from 'react-native';
import { showAlert } from '@/platform/showAlert';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { pincodeProps, pincodeLookUp } from '@/screen/pincodeLookUp';
import type { FilledForm } from '@/services/sendChanges';
import type { AppDispatch } from '@/services/state';
import type { FormCallbacks } from '@/services/task';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { validationRules } from '@/utils/validation';
import { companiesActions } from '../companiesActions';
import type { Branch, Company } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    EditBranchDetails: {
      /** Absent when a branch is added. */
      branch?: Branch;
      selectedCompany: Pick<Company, 'id'>;
      mode: ValueOf<'EDIT_BRANCH_MODE'>;
      /** Reloads the branches and the company, whose address is that of its main branch. */
      onChanged: () => void;
    };
  }
}

interface Props extends ScreenProps<'EditBranchDetails'> {
  dispatch: AppDispatch;
  branches: Branch[];
  mainBranchId: string;
  hasTaxFreeItems: boolean;
}

interface State extends ScreenState {
  name: FormField;
  address: FormField;
  country: FormField;
  pincode: FormField;
  city: FormField;
  state: FormField;
  /** The key stored by the backend, not the text on screen. */
  gstBusinessType: FormField;
  gstin: FormField;
  isDeleting: boolean;
}

const { GST_BUSINESS_TYPES, GST_BUSINESS_TYPES_KEY, EDIT_BRANCH_MODE } = AppConstants;
const businessTypes = Object.values(GST_BUSINESS_TYPES).map((value) => ({ value }));

class Screen extends BaseScreen<Props, State> {
  private readonly branch = this.getNavigationParam('branch');
  override state: State = {
    isLoading: false,
    name: { value: this.branch?.name ?? '' },
    address: { value: this.branch?.address ?? '' },
    country: { value: this.branch?.country ?? 'IN' },
    pincode: { value: this.branch?.pincode ?? '' },
    city: { value: this.branch?.city ?? '' },
    state: { value: this.branch?.state ?? '' },
    gstBusinessType: { value: this.branch?.gstBusinessType ?? '' },
    gstin: { value: this.branch?.gstin ?? '' },
    isDeleting: false,
  };

  private geoLoc = this.branch?.geoLoc;
  private readonly filledWith = this.details;

  private readonly pincode = pincodeLookUp(this, (address) => {
    this.geoLoc = address?.geoLoc ?? this.geoLoc;
  });

  override render() {
    const { gstBusinessType } = this.state;
    return this.renderForm(
      { title: this.isNew ? 'Add Branch' : 'Edit Branch', rightComponents: this.renderButtons() },
      <View style={styles.fields}>
        <TextField {...this.field('name')} placeHolderText={AppStrings.branchName} />
        <TextField {...this.field('address')} placeHolderText="Address *" />
        <TextField {...this.field('country')} placeHolderText={AppStrings.country} />
        <TextField
          {...this.field('pincode', this.pincode.onTextChange)}
          {...pincodeProps(this.state.pincode)}
          keyboardType="numeric"
          onEndEditing={(pincode) => pincode && void this.pincode.ensureLookedUp(pincode)}
          placeHolderText="Pincode *"
        />
        <TextField {...this.field('city')} placeHolderText={AppStrings.city} />
        <TextField {...this.field('state')} placeHolderText={AppStrings.state} />
        <DropdownField
          data={businessTypes}
          error={gstBusinessType.error}
          onChangeText={(text) => this.setState({ gstBusinessType: { value: GST_BUSINESS_TYPES_KEY[text] } })}
          placeHolderText={AppStrings.gstBusiness}
          value={GST_BUSINESS_TYPES[gstBusinessType.value] ?? gstBusinessType.value}
        />
        <TextField {...this.field('gstin')} autoCapitalize="characters" placeHolderText={AppStrings.gstin} />
      </View>,
    );
  }

  private get details() {
    const { name, address, country, pincode, city, state, gstBusinessType, gstin } = this.state;
    return {
      name: name.value.trim(),
      gstBusinessType: gstBusinessType.value,
      address: address.value.trim(),
      city: city.value.trim(),
      state: state.value.trim(),
      country: country.value.trim(),
      geoLoc: this.geoLoc,
      pincode: pincode.value.trim(),
      gstin: gstin.value.trim().toUpperCase(),
    };
  }

  private get isNew() {
    return this.getNavigationParam('mode') === EDIT_BRANCH_MODE.EDIT_BRANCH_ADD;
  }

  private renderButtons() {
    const { isSending = false, isDeleting } = this.state;
    return (
      <>
        {!this.isNew && (
          <NavBarTextButton isLoading={isSending && isDeleting} onPress={this.delete} title={AppStrings.delete} />
        )}
        <NavBarTextButton
          isLoading={isSending && !isDeleting}
          onPress={this.save}
          title={this.isNew ? AppStrings.save : AppStrings.update}
        />
      </>
    );
  }

  /** First waits for the pincode look-up. It fills in the state, on which the tax of every invoice depends. */
  private save = () => {
    const lookUp = this.pincode.ensureLookedUp(this.state.pincode.value);
    this.setState({ isDeleting: false });
    this.sendAfter(lookUp, this.sendDetails);
  };

  private sendDetails = () => {
    const { notEmpty, gstin: gstinRule } = validationRules;
    // The state decides how the tax is split. Without a business type no tax would be charged.
    const rules = { name: notEmpty, address: notEmpty, pincode: notEmpty, state: notEmpty, gstBusinessType: notEmpty };
    const { details: data, filledWith } = this;
    // Don't check an unchanged GSTIN. It may come from the GST register and still break the rule.
    const hasNewGstin = data.gstin !== filledWith.gstin;
    if (!this.areValid({ ...rules, ...(hasNewGstin && { gstin: gstinRule }) })) return;
    // Users enter the GSTIN when the business registers. Unless they also change the type, bills would have no GST.
    if (hasNewGstin && data.gstin && data.gstBusinessType === AppStrings.unregisteredBusinessKey) {
      return this.refuseField('gstBusinessType', AppStrings.error_gstinOfUnregistered);
    }

    const { dispatch } = this.props;
    const unable = 'Unable to Update Branch details!';
    if (this.isNew) {
      this.change('Successfully Added New Branch ', unable, (callbacks) =>
        dispatch(companiesActions.addCompanyBranch({ data, ...callbacks })),
      );
    } else this.update({ data, filledWith }, 'Successfully Updated Branch details ', unable);
  };

  private delete = () => {
    const { branches, mainBranchId } = this.props;
    const id = this.branch?.id;
    const { name = '' } = branches.find((branch) => branch.id === id) ?? {};
    if (name.includes('Primary Location') || id === mainBranchId || branches.length === 1) {
      return this.showErrorUI("Primary branch can't be deleted");
    }
    showAlert('', `Are you sure you want to delete the branch ${name}?`, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: this.sendDeletion },
    ]);
  };

  private sendDeletion = () => {
    this.setState({ isDeleting: true });
    this.update({ data: { deleted: true } }, 'Branch Deleted Successfully ', 'Unable to Delete Branch details!');
  };

  private update(form: FilledForm<object>, success: string, unable: string) {
    const branchId = this.branch?.id ?? '';
    this.change(success, unable, (callbacks) =>
      this.props.dispatch(companiesActions.updateBranch({ ...form, branchId, ...callbacks })),
    );
  }

  private change(success: string, unable: string, ask: (callbacks: Required<FormCallbacks>) => unknown) {
    this.send(({ onFailure, ...form }) => ask({ ...form, onFailure: (message) => onFailure(message || unable) }), {
      success,
      onSuccess: this.onSaved,
    });
  }

  /** Owners who charge no GST may choose 0 % for their goods. Once they register, bills would still have no GST. */
  private onSaved = () => {
    this.getNavigationParam('onChanged')();
    const { regularGSTBusinessKey, taxFree, taxFreeText } = AppStrings;
    const [before, now] = [this.filledWith, this.details].map(({ gstBusinessType }) => gstBusinessType);
    const hasRegistered = before !== '' && before !== regularGSTBusinessKey && now === regularGSTBusinessKey;
    if (hasRegistered && !this.state.isDeleting && this.props.hasTaxFreeItems) showAlert(taxFree, taxFreeText);
  };
}

/** Adds, edits or deletes a branch of the open company. */
export const EditBranchDetails = connectScreen(({ companies, companyLogin, items }) => ({
  branches: companies.branches,
  mainBranchId: companyLogin.selectedCompanyPrimaryBranchId,
  hasTaxFreeItems: items.itemsGroupListing.some(({ taxPercentage }) => Number(taxPercentage) === 0),
}))(Screen);

const styles = StyleSheet.create({
  fields: { alignSelf: 'center', width: '80%' },
});
