import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ItemListRow } from '@/items/itemRows';
import type { InventoryItem } from '@/items/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FormBody } from '@/ui/fields/FormBody';
import { TextField } from '@/ui/fields/TextField';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarActionsDropdown } from '@/ui/headers/NavBarActionsDropdown';
import { ListFailure } from '@/ui/lists/ListFailure';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { CheckBox } from '@/ui/selection/CheckBox';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { toggled } from '@/utils/lists';
import { voucherSharingActions } from '@/vouchers/model/saved/voucherSharingActions';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import { catalogueId, type SharedCatalogue } from '@/services/shares';
import { settingsChoices, settingsOf, tickedIn } from '../catalogueSettings';
import { conversationActions } from '../conversations/conversationActions';
import { shareActions } from '../shareActions';
import { catalogueItemPages, namedCatalogues } from './cataloguePages';
import { CataloguePanel } from './CataloguePanel';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CatalogShareScreen: { catalogueDetails: SharedCatalogue };
  }
}

interface Props extends ScreenProps<'CatalogShareScreen'> {
  dispatch: AppDispatch;
  /** The items that have been loaded so far. */
  itemList: InventoryItem[];
  catalogues: SharedCatalogue[];
}

interface State extends ScreenState {
  catalogueDetails: SharedCatalogue;
  catalogName: FormField;
  /** The settings that are ticked in the sheet. */
  selectedCatalogueSettings: string[];
  deleteCatVisible: boolean;
  /**
   * Set when a change of the link's access or settings has failed. As the change may have been stored all the same, the
   * screen shows an error instead of the link until `retry` has succeeded.
   */
  failedChange?: { failure: string; retry: () => void };
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    catalogueDetails: this.getNavigationParam('catalogueDetails'),
    catalogName: { value: this.getNavigationParam('catalogueDetails').name ?? '' },
    selectedCatalogueSettings: tickedIn(this.getNavigationParam('catalogueDetails').settings),
    deleteCatVisible: false,
  };

  private list = createRef<PagedListHandle>();
  private nameSheet = createRef<ModalBottomSheet>();
  private settingsSheet = createRef<ModalBottomSheet>();

  private get id() {
    return catalogueId(this.state.catalogueDetails);
  }

  /** A catalogue without a name is shown with its number in the list of catalogues. */
  private get name() {
    const { name } = this.state.catalogueDetails;
    return name || this.props.catalogues.find((other) => catalogueId(other) === this.id)?.name || '';
  }

  override render() {
    const { navigation } = this.props;
    const { catalogueDetails, deleteCatVisible, failedChange } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <NavBarActionsDropdown
              data={this.menu.map(({ value }) => ({ value }))}
              onNavBarActionItemClick={(_value, position) => this.menu[position]?.action()}
            />
          }
          title={this.name}
        />
        {failedChange === undefined ? (
          <CataloguePanel
            catalogue={catalogueDetails}
            onAccess={this.switchAccess}
            onCopy={this.copyLink}
            onMore={() => this.share()}
            onSettings={this.openSettings}
            onWhatsapp={() => this.share(AppStrings.whatsapp)}
          />
        ) : (
          <View>
            <ListFailure message={failedChange.failure} onRetry={failedChange.retry} />
          </View>
        )}
        <SectionHeader title={AppStrings.catalogItems} />
        <PagedList
          emptyText={AppStrings.dataNotFound}
          navigation={navigation}
          onFailure={this.showErrorUI}
          query={{ sharedUrlKey: catalogueDetails.sharedUrlKey }}
          ref={this.list}
          renderItem={({ item }) => <ItemListRow data={item} />}
          source={catalogueItemPages}
        />
        {this.renderNameSheet()}
        {this.renderSettingsSheet()}
        <ConfirmDialog
          cancelLabel={AppStrings.cancel}
          message={AppStrings.deleteDialogSubText}
          okLabel="Ok"
          onCancelPress={this.hideDialog}
          onOkPress={this.deleteCatalogue}
          title={AppStrings.deleteCatalog}
          visible={deleteCatVisible}
        />
        {this.renderMessageLoader()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private hideDialog = () => this.setState({ deleteCatVisible: false });

  /** Also updates the list of catalogues, to which the user returns. */
  private change(changes: Partial<SharedCatalogue>) {
    this.setState(({ catalogueDetails }) => ({ catalogueDetails: { ...catalogueDetails, ...changes } }));
    this.props.dispatch(shareActions.changeCatalogue(this.id, changes));
  }

  // The link

  private switchAccess = () => {
    const { iCompanyId, accessEnabled } = this.state.catalogueDetails;
    this.showMessageLoader(AppStrings.changingAccess);
    this.props.dispatch(
      voucherSharingActions.enableDiableVoucherAccess({
        companyId: iCompanyId,
        statusId: this.id,
        accessEnabled: { accessEnabled: !accessEnabled },
        onSuccess: () => {
          this.endMessageLoader('Access updated successfully');
          this.setState({ failedChange: undefined });
          this.change({ accessEnabled: !accessEnabled });
        },
        onFailure: (failure) => {
          this.hideMessageLoader();
          this.setState({ failedChange: { failure, retry: this.switchAccess } });
        },
      }),
    );
  };

  private copyLink = () => {
    socialShareHelper.copyToClipboard(this.state.catalogueDetails.url);
    this.showIMessageAlert(AppStrings.messageCopied);
  };

  private share = (defaultType?: string) => {
    // Adds the picture of the catalogue's first item to the message.
    const filterData = this.props.itemList
      .slice(0, 1)
      .map(({ id, name, images }) => ({ modelId: id, name, thumbnail: images?.[0]?.url }));
    this.showMessageLoader();
    socialShareHelper
      .shareItemOnSocialPlatform({
        defaultType,
        sharingData: { filterData, message: this.state.catalogueDetails.url },
        hideLoader: this.hideMessageLoader,
      })
      .catch(tellShareFailure(this.showErrorUI));
  };

  // The item details that customers see

  private openSettings = () => {
    this.setState(({ catalogueDetails }) => ({ selectedCatalogueSettings: tickedIn(catalogueDetails.settings) }));
    this.showSettings();
  };

  private showSettings = () => this.settingsSheet.current?.openSheet();

  private closeSettings = () => this.settingsSheet.current?.closeSheet();

  private renderSettingsSheet() {
    const { selectedCatalogueSettings: ticked, isSending } = this.state;
    return (
      <ModalBottomSheet label={AppStrings.visibilitySettings} ref={this.settingsSheet}>
        <BottomSheetHeader onClosePress={this.closeSettings} title={`${AppStrings.visibilitySettings} :`} />
        <FormBody isSending={isSending} style={styles.settings}>
          <ScrollView contentContainerStyle={styles.sheet} keyboardShouldPersistTaps="handled">
            {settingsChoices.map(({ id, name }) => (
              <CheckBox
                checkBoxColor={ticked.includes(id) ? AppColors.themeColor : AppColors.textGray}
                isChecked={ticked.includes(id)}
                key={id}
                onClick={() => this.toggleSetting(id)}
                rightText={name}
                style={styles.setting}
              />
            ))}
            <PrimaryButton
              containerStyle={styles.button}
              isLoading={isSending}
              onPress={this.updateSettings}
              title="Update"
            />
          </ScrollView>
        </FormBody>
        {this.renderSlowResponse()}
      </ModalBottomSheet>
    );
  }

  private toggleSetting = (key: string) =>
    this.setState(({ selectedCatalogueSettings: ticked }) => ({ selectedCatalogueSettings: toggled(ticked, key) }));

  private updateSettings = () => {
    const { catalogueDetails, selectedCatalogueSettings: ticked } = this.state;
    const settings = settingsOf(ticked);
    this.send(
      ({ onSuccess, onFailure }) =>
        this.props.dispatch(
          conversationActions.updateCatalogSettings({
            conversationId: catalogueDetails.id || catalogueDetails._id,
            data: { settings },
            onSuccess,
            onFailure: () => onFailure(''),
          }),
        ),
      {
        // The settings may have been stored although the reply was lost.
        showFailure: () => {
          this.closeSettings();
          this.setState({ failedChange: { failure: ErrorTexts.somethingWentWrong, retry: this.showSettings } });
        },
        success: 'Settings successfully updated',
        staysOpen: true,
        onSuccess: () => {
          this.setState({ failedChange: undefined });
          this.change({ settings });
          this.closeSettings();
        },
      },
    );
  };

  // Renaming and deleting the catalogue

  private openNameSheet = () => {
    this.setState({ catalogName: { value: this.name } });
    this.nameSheet.current?.openSheet();
  };

  private closeNameSheet = () => this.nameSheet.current?.closeSheet();

  private renderNameSheet() {
    return (
      <ModalBottomSheet label={AppStrings.editCatalName} ref={this.nameSheet}>
        <BottomSheetHeader onClosePress={this.closeNameSheet} title={`${AppStrings.editCatalName} :`} />
        <FormBody isSending={this.state.isSending} style={styles.sheet}>
          <TextField {...this.field('catalogName')} placeHolderText={AppStrings.catalogName} />
          <PrimaryButton
            containerStyle={styles.button}
            isLoading={this.state.isSending}
            onPress={this.rename}
            title="UPDATE"
          />
        </FormBody>
        {this.renderSlowResponse()}
      </ModalBottomSheet>
    );
  }

  private rename = () => {
    const name = this.state.catalogName.value;
    this.send(
      ({ onSuccess, onFailure }) =>
        this.props.dispatch(
          shareActions.renameCatalog({
            catalogId: this.id,
            data: { name },
            onSuccess: () => onSuccess(),
            onFailure,
          }),
        ),
      {
        // The sheet covers the message bar, so the field shows the error.
        showFailure: (text) => this.updateError(true, text, false, 'catalogName'),
        success: AppStrings.nameUpdatedSuccessfully,
        staysOpen: true,
        onSuccess: () => {
          this.change({ name });
          this.closeNameSheet();
        },
      },
    );
  };

  private deleteCatalogue = () => {
    this.hideDialog();
    this.showMessageLoader(AppStrings.deleteCatalogInProg);
    this.props.dispatch(
      shareActions.deleteCatalogue({
        catalogId: this.id,
        onSuccess: () => this.endMessageLoader(AppStrings.catDeletedSuccessfully, this.leave),
        onFailure: this.endMessageLoader,
      }),
    );
  };

  // The items of the catalogue

  private addItems = () =>
    this.props.dispatch(
      navigationActions.showInventoryItemsSearch({
        isItemSearch: true,
        mode: AppConstants.ITEM_LIST_SEARCH_MODES.CATALOG_ITEM_SEARCH,
        forAllItems: true,
        selectedItems: this.props.itemList,
        extraData: {
          addItems: (request) => this.props.dispatch(shareActions.addCatalogItems({ catalogId: this.id, ...request })),
          onAddItemSuccess: () => this.list.current?.reload(),
        },
      }),
    );

  private removeItems = () =>
    this.props.dispatch(
      navigationActions.showSharedCatalogueRemoveItemScreen({ catalogueDetails: this.state.catalogueDetails }),
    );

  private readonly menu = [
    { value: AppStrings.editCatalName, action: this.openNameSheet },
    { value: AppStrings.AddItem, action: this.addItems },
    { value: AppStrings.removeItem, action: this.removeItems },
    { value: AppStrings.deleteCatalog, action: () => this.setState({ deleteCatVisible: true }) },
  ];
}

/** Shows a catalogue with its public link and its items. The user can choose which item details customers see. */
export const CatalogShareScreen = connectScreen((state) => ({
  itemList: state.share.sharedCatalogue.itemList,
  catalogues: namedCatalogues(state),
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  sheet: { paddingHorizontal: 20, paddingBottom: 24 },
  settings: { flexShrink: 1 },
  setting: { alignItems: 'flex-start' },
  button: { minHeight: 44, marginTop: 16, justifyContent: 'center' },
});
