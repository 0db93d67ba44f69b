import { StyleSheet, View } from 'react-native';
import { openLink } from '@/platform/openLink';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ENVIRONMENT } from '@/resources/environment';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { Illustration } from '@/ui/icons/Illustration';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { ListFailure } from '@/ui/lists/ListFailure';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { companyLoginActions } from '../companyLoginActions';
import { EshopActions } from '../eShopActions';
import type { Company } from '../types';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  company?: Company;
  /** Absent when the status could not be loaded. */
  isOnline?: boolean;
}

interface State extends ScreenState {
  shopName: FormField;
  /** The store's name in the company list, or the one just created. Empty if there is none. */
  createdName: string;
}

const LINK_PREFIX = `${ENVIRONMENT.webUrl ?? ''}view/bazrio/`;

/** Makes a store's path name from the company's name: its words joined by hyphens, without special characters. */
const toStorePath = (name: string) =>
  name
    .replace(/[^a-z\d\s-]/gi, '')
    .trim()
    .split(/[\s-]+/)
    .join('-');

/** Proposes the company's own name until the store has one. */
const storeOf = (company?: Company): Pick<State, 'shopName' | 'createdName'> => ({
  shopName: { value: company?.eShopPathName ?? toStorePath(company?.name ?? '') },
  createdName: company?.eShopPathName ?? '',
});

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.bazrio} />,
  });

  override state: State = { isLoading: false, ...storeOf(this.props.company) };

  override componentDidMount() {
    super.componentDidMount();
    this.readStatus();
  }

  /**
   * Updates the form when the company list has been reloaded. When a store goes online again, the backend restores its
   * previous name.
   */
  override componentDidUpdate({ company: former }: Props) {
    const { company } = this.props;
    const isSame = company?.id === former?.id && company?.eShopPathName === former?.eShopPathName;
    if (!isSame) this.setState(storeOf(company));
  }

  /** The store doesn't exist until it has a name, even if the switch is on. Load the true status. */
  override componentWillUnmount() {
    if (this.props.isOnline && !this.state.createdName) this.readStatus();
    super.componentWillUnmount();
  }

  override render() {
    const { isOnline } = this.props;
    const isOpen = isOnline && this.state.createdName !== '';
    return (
      <View style={styles.screen}>
        {isOnline === undefined ? (
          <ListFailure message="It is not known whether your Bazrio is online" onRetry={this.readStatus} />
        ) : (
          <FormScrollView>
            <Illustration source={isOpen ? SvgIcons.ShopOpen : SvgIcons.ShopClose} />
            <TextLabel style={styles.status} text={`Your Bazrio is ${isOpen ? 'Online' : 'Offline'}`} />
            <OnOffSwitch accessibilityLabel={AppStrings.bazrio} onValueChange={this.toggle} value={isOnline} />
            {isOnline && this.renderStore()}
          </FormScrollView>
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderStore() {
    const { shopName, createdName, isLoading } = this.state;
    const formerName = createdName || this.props.company?.eShopPathNameDeleted;
    return (
      <>
        <TextLabel containerStyle={styles.prefix} text={LINK_PREFIX} />
        <TextField
          {...this.field('shopName')}
          autoCapitalize="none"
          onTextChange={this.changeName}
          placeHolderText="Enter Shop Name"
        />
        {shopName.value !== '' && shopName.value === createdName && this.renderLinkButtons()}
        {shopName.value !== '' && shopName.value !== createdName && (
          <PrimaryButton
            containerStyle={styles.create}
            isLoading={isLoading}
            onPress={this.create}
            title={formerName && formerName !== shopName.value ? 'Update Bazrio' : 'Create Bazrio'}
          />
        )}
      </>
    );
  }

  private renderLinkButtons() {
    const { blueGlossy, whatsappGreen, black } = AppColors;
    const button = (title: string, color: string, onPress: () => void, leftIcon?: number) => (
      <OutlinedButton
        borderColor={color}
        buttonStyle={styles.linkButton}
        containerStyle={styles.half}
        leftIcon={leftIcon}
        onPress={onPress}
        title={title}
        titleColor={color}
      />
    );
    return (
      <View style={styles.links}>
        {button('View Bazrio', blueGlossy, () => void openLink(this.link).catch(() => undefined))}
        {button(AppStrings.copyLink, blueGlossy, this.copy)}
        {button(AppStrings.share, whatsappGreen, () => this.share(AppStrings.whatsapp), AppImages.WHATSAPP_ICON)}
        {button(AppStrings.moreOptions, black, () => this.share(AppStrings.All), AppImages.SHARE_BLACK_ICON)}
      </View>
    );
  }

  private get link() {
    return LINK_PREFIX + this.state.shopName.value;
  }

  private changeName = (text: string) =>
    this.setState({ shopName: { value: text.replace(/[^a-z\d]/gi, '').toLowerCase() } });

  private readStatus = () => void this.props.dispatch(EshopActions.readShopStatus());

  private toggle = (val: boolean) => {
    const { dispatch } = this.props;
    const reload = () => val && void dispatch(companyLoginActions.fetchCompanyList());
    const onFailure = () => {
      this.showErrorUI('Unable to update shop!');
      this.readStatus();
    };
    dispatch(EshopActions.setShopStatus({ val, shopName: this.state.shopName.value }, reload, onFailure));
  };

  private create = () => {
    const { dispatch } = this.props;
    const { value } = this.state.shopName;
    this.showLoader();
    const onSuccess = () => {
      this.setState({ isLoading: false, createdName: value });
      dispatch(companyLoginActions.fetchCompanyList());
    };
    const onFailure = (message: string) => {
      this.hideLoader();
      // The store may have been created although the reply was lost. The company list then has its name.
      dispatch(companyLoginActions.fetchCompanyList());
      if (message) this.updateError(true, `${message}!`, false, 'shopName');
      else this.showErrorUI('Unable to create Bazrio, Please try again later!');
    };
    dispatch(EshopActions.createEShop({ shopName: value }, onSuccess, onFailure));
  };

  private copy = () => {
    socialShareHelper.copyToClipboard(this.link);
    this.showErrorUI(AppStrings.copied);
  };

  private share(defaultType: string) {
    const message =
      'Select & order back to me on whatsapp automatically after selecting items from my catalog link ' +
      `${this.link} We ${this.state.shopName.value} Company are always trying to simplify business with us!!! Thank You.`;
    socialShareHelper
      .socialShareStatementVoucher({ defaultType, sharingData: { message } })
      .catch(tellShareFailure(this.showErrorUI));
  }
}

/** Opens, closes and names the company's online store, and shares its link. */
export const BazrioScreen = connectScreen(({ companyLogin, eShop }) => ({
  company: companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId),
  isOnline: eShop.isEnabled,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  status: { marginVertical: 16, fontFamily: AppTheme.appMediumFont, fontSize: 18, textAlign: 'center' },
  prefix: { marginTop: 24, marginHorizontal: AppTheme.edge },
  create: { alignSelf: 'center', marginTop: 24 },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 12,
    marginTop: 24,
    paddingLeft: 7,
    paddingRight: AppTheme.edge,
  },
  half: { width: '50%' },
  linkButton: { paddingVertical: 10 },
});
