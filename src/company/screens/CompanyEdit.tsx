import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { DropdownField } from '@/ui/fields/DropdownField';
import { TextField } from '@/ui/fields/TextField';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { LoadingImage } from '@/ui/images/LoadingImage';
import { AppTheme } from '@/ui/theme/AppTheme';
import { validationRules } from '@/utils/validation';
import { companiesActions } from '../companiesActions';
import { companyLoginActions } from '../companyLoginActions';
import type { Company } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CompanyEdit: { companyDetail: Company };
  }
}

interface Props extends ScreenProps<'CompanyEdit'> {
  dispatch: AppDispatch;
  industryTypes: ConfigurationEntry[];
}

interface State extends ScreenState {
  name: FormField;
  printName: FormField;
  industry: FormField;
  pancard: FormField;
}

class Screen extends BaseScreen<Props, State> {
  private readonly company = this.getNavigationParam('companyDetail');
  override state: State = {
    isLoading: false,
    name: { value: this.company.name },
    printName: { value: this.company.printName ?? '' },
    industry: { value: this.company.industry ?? '' },
    pancard: { value: this.company.pancard ?? '' },
  };

  private filledWith = this.details;
  /**
   * Whether the company is printed under its own name, so that both fields change together. Not compared while the user
   * types the company's name: "Ram Traders" becomes equal to "Ram" while it is being erased.
   */
  private printsOwnName = this.company.printName === this.company.name;

  private readonly printName = createRef<TextField>();
  private readonly pancard = createRef<TextField>();

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(configurationActions.getIndustryTypes());
  }

  override render() {
    const { industry, isSending } = this.state;
    const { logoUrl } = this.company;
    return this.renderForm(
      {
        title: AppStrings.editCompanyDetails,
        rightComponents: <NavBarTextButton isLoading={isSending} onPress={this.update} title={AppStrings.update} />,
      },
      <>
        {Boolean(logoUrl) && (
          <View style={styles.logoTile}>
            <LoadingImage resizeMode="contain" source={{ uri: logoUrl }} style={styles.logo} />
          </View>
        )}
        <TextField {...this.field('name', this.followName)} nextFocus={this.printName} placeHolderText="Company Name" />
        <TextField
          {...this.field('printName', this.checkPrintName)}
          nextFocus={this.pancard}
          placeHolderText="Print Name"
          ref={this.printName}
        />
        <DropdownField
          data={this.props.industryTypes}
          onChangeText={(value) => this.setState({ industry: { value } })}
          onReload={(callbacks) => this.props.dispatch(configurationActions.getIndustryTypes(callbacks))}
          placeHolderText={AppStrings.industry}
          value={industry.value}
        />
        <TextField
          {...this.field('pancard')}
          autoCapitalize="characters"
          placeHolderText="PAN Card"
          ref={this.pancard}
        />
      </>,
    );
  }

  private followName = (name: string) => {
    if (this.printsOwnName) this.updateValue(name, 'printName');
  };

  private checkPrintName = (printName: string) => {
    this.printsOwnName = printName === this.state.name.value;
  };

  private get details() {
    const { name, printName, industry, pancard } = this.state;
    return {
      name: name.value.trim(),
      printName: printName.value.trim(),
      industry: industry.value,
      pancard: pancard.value.trim().toUpperCase(),
    };
  }

  private update = () => {
    if (!this.areValid({ name: validationRules.notEmpty })) return;
    const { dispatch } = this.props;
    const { details: data, filledWith } = this;
    this.send(
      async (callbacks) => {
        const { failure } = await dispatch(companiesActions.updateCompany({ data, filledWith, ...callbacks }));
        // Also reload the list after a failure, because the change may have been saved although the reply was lost. The
        // failure is an empty text if the user has left the company.
        if (failure !== '') void dispatch(companyLoginActions.fetchCompanyList());
      },
      {
        success: 'Company Details updated successfully',
        failure: 'Unable to update Company Details!',
        onSuccess: () => {
          this.filledWith = data;
        },
        staysOpen: true,
      },
    );
  };
}

/** Edits the names, the industry and the PAN of the company. */
export const CompanyEdit = connectScreen(({ configuration: { industryTypes } }) => ({ industryTypes }))(Screen);

const LOGO = 100;

const styles = StyleSheet.create({
  logoTile: { alignItems: 'center', paddingVertical: 16, backgroundColor: AppTheme.sectionHeaderColor },
  logo: { width: LOGO, height: LOGO },
});
