import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import type { Branch } from '@/company/types';
import { openLink } from '@/platform/openLink';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/fields/TextField';
import { ListFailure } from '@/ui/lists/ListFailure';
import { AppTheme } from '@/ui/theme/AppTheme';
import { toggled } from '@/utils/lists';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import type { ShareStatus } from '@/services/shares';
import { ALL_BRANCHES, toggleBranch } from '../branchChoice';
import { settingsChoices, settingsOf } from '../catalogueSettings';
import { CatalogueLink } from '../components/CatalogueLink';
import { ChoiceBoxes } from '../components/ChoiceBoxes';
import { requestItemSharing } from '../requestItemSharing';

type BranchLink = ShareStatus & { branchId?: string };

interface Props extends ScreenProps<'ShareScreen'> {
  dispatch: AppDispatch;
  branches: Branch[];
}

interface State extends ScreenState {
  catalogName: FormField;
  selectedCatalogueSettings: string[];
  /** Ids of the ticked branches. */
  selectedBranchList: string[];
  itemSharingList: BranchLink[];
  /** Why the branches could not be loaded. */
  failure?: string;
}

const primaryOf = (branches: Branch[]) =>
  branches.filter(({ name }) => name === 'Primary Location').map(({ id }) => id);

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    catalogName: { value: '' },
    selectedCatalogueSettings: [AppStrings.unitSellRetailPriceKey, AppStrings.commentsKey],
    selectedBranchList: primaryOf(this.props.branches),
    itemSharingList: [],
  };

  override componentDidMount() {
    super.componentDidMount();
    if (!this.props.branches.length) this.loadBranches();
  }

  override componentDidUpdate({ branches: previous }: Props) {
    const { branches } = this.props;
    if (previous !== branches) this.setState({ selectedBranchList: previous.length ? primaryOf(branches) : [] });
  }

  override render() {
    const { selectedBranchList, selectedCatalogueSettings, itemSharingList, failure } = this.state;
    const { branches } = this.props;
    // Branches and settings only apply to new links, so the boxes are disabled once the links exist.
    const isOpen = itemSharingList.length === 0;
    return this.renderForm(
      { title: 'Share', leavesWithoutAsking: true },
      <>
        <ChoiceBoxes
          choices={settingsChoices}
          onToggle={isOpen ? this.toggleSetting : undefined}
          ticked={selectedCatalogueSettings}
          title={AppStrings.visibilitySettings}
        />
        <ChoiceBoxes
          choices={[ALL_BRANCHES, ...branches]}
          onToggle={isOpen ? this.toggleBranch : undefined}
          ticked={selectedBranchList}
          title={AppStrings.genCatLinkBrnch}
        />
        {failure !== undefined && <ListFailure message={failure} onRetry={this.loadBranches} />}
        {isOpen ? (
          <View style={styles.form}>
            <TextField {...this.field('catalogName')} placeHolderText={AppStrings.catalogName} />
            <PrimaryButton containerStyle={styles.generate} onPress={this.generateLinks} title={AppStrings.genLink} />
          </View>
        ) : (
          itemSharingList.map((link) => (
            <CatalogueLink
              branchName={branches.find(({ id }) => id === link.branchId)?.name ?? ''}
              key={link.id}
              onCopy={() => this.copyLink(link)}
              onMore={() => this.share(link)}
              onOpen={() => this.openLink(link)}
              onWhatsapp={() => this.share(link, AppStrings.whatsapp)}
              url={link.url}
            />
          ))
        )}
      </>,
      this.renderMessageLoader(),
    );
  }

  private loadBranches = () => {
    this.setState({ failure: undefined });
    this.props.dispatch(companiesActions.getBranches({ onFailure: (failure) => this.setState({ failure }) }));
  };

  private toggleSetting = (key: string) =>
    this.setState(({ selectedCatalogueSettings: ticked }) => ({ selectedCatalogueSettings: toggled(ticked, key) }));

  private toggleBranch = (id: string) =>
    this.setState(({ selectedBranchList }) => ({
      selectedBranchList: toggleBranch(selectedBranchList, id, this.props.branches),
    }));

  /** One object for each branch, by which `createOnce` recognises a catalogue that is sent again. */
  private forms: Record<string, object> = {};

  private generateLinks = async () => {
    const { selectedBranchList, selectedCatalogueSettings, catalogName } = this.state;
    const branchIds = selectedBranchList.filter((id) => id !== ALL_BRANCHES.id);
    if (!branchIds.length) return this.showErrorUI('Please select atleast one branch');
    this.showMessageLoader(AppStrings.generateLink);
    const data = {
      type: 'item' as const,
      id: (this.getNavigationParam('items') ?? []).map(({ id }) => id),
      name: catalogName.value.trim(),
      settings: settingsOf(selectedCatalogueSettings),
    };
    const links = branchIds.map(
      (iBranchId) =>
        new Promise<BranchLink>((resolve, reject) => {
          void requestItemSharing<BranchLink>({
            userId: AppStrings.public,
            data: { ...data, iBranchId },
            form: (this.forms[iBranchId] ??= {}),
            resolve,
            reject,
          });
        }),
    );
    // Waits for all links, even if one has failed. Otherwise another try would create the unfinished ones twice.
    await Promise.allSettled(links);
    try {
      this.setState({ itemSharingList: await Promise.all(links) });
      this.getNavigationParam('onShared')?.();
    } catch (failure) {
      this.showErrorUI(String(failure));
    }
    this.hideMessageLoader();
  };

  private copyLink = ({ message, url }: BranchLink) => {
    socialShareHelper.copyToClipboard(message || url);
    this.showIMessageAlert('Link copied ');
  };

  private openLink = ({ url }: BranchLink) => {
    openLink(url).catch(() => this.showErrorUI());
  };

  private share = ({ message, url, filterData }: BranchLink, defaultType?: string) => {
    this.showMessageLoader('Image is Loading ...');
    socialShareHelper
      .shareItemOnSocialPlatform({
        defaultType,
        sharingData: { message: message || url, filterData },
        hideLoader: this.hideMessageLoader,
      })
      .catch(tellShareFailure(this.showErrorUI));
  };
}

/** Creates public links to the chosen items, one for each branch. */
export const CatalogueLinkScreen = connectScreen(({ companies: { branches } }) => ({ branches }))(Screen);

const styles = StyleSheet.create({
  form: { paddingVertical: 14 },
  generate: { minHeight: 44, marginHorizontal: AppTheme.edge, marginTop: 16, justifyContent: 'center' },
});
