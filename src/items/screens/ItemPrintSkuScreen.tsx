import { createRef } from 'react';
import { addToDownloads } from '@/platform/addToDownloads';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { checkForErrors } from '@/services/errors';
import { fileActions } from '@/services/fileActions';
import { fileSystemService } from '@/services/fileSystemService';
import type { AppDispatch } from '@/services/state';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { getDisplayFormat } from '@/utils/dates';
import { SkuLabelRow } from '../components/SkuLabelRow';
import { itemsActions } from '../itemsActions';
import { printItemSkuBarCode } from '../skuLabelActions';
import { skuLabelTexts } from '../skuLabelTexts';
import type { Amount, InventoryItem, ItemGroup, SkuTemplate } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemPrintSkuScreen: { itemList: InventoryItem[] };
  }
}

interface Props extends ScreenProps<'ItemPrintSkuScreen'> {
  dispatch: AppDispatch;
  itemSkuTemplates: SkuTemplate[];
  itemsGroupListing: ItemGroup[];
}

interface LabelledItem {
  data: InventoryItem;
  qty: Amount;
}

interface State extends ScreenState {
  itemList: LabelledItem[];
  isLoadingTemp: boolean;
  /** Why the templates could not be loaded. */
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    itemList: this.getNavigationParam('itemList').map((data) => ({ data, qty: 1 })),
    isLoadingTemp: true,
  };

  private templates = createRef<ModalBottomSheet>();

  override componentDidMount() {
    super.componentDidMount();
    this.fetchSkuTemplate();
  }

  override render() {
    return this.renderForm(
      {
        title: AppStrings.genPrintPdf,
        action: AppStrings.print,
        onAction: () => this.templates.current?.openSheet(),
        isList: true,
        leavesWithoutAsking: true,
      },
      <CommonList
        data={this.state.itemList}
        keyExtractor={({ data }) => String(data.id)}
        renderItem={({ item: { data, qty } }) => (
          <SkuLabelRow item={data} onQuantityChange={(typed) => this.onChangeQty(data, typed)} quantity={qty} />
        )}
      />,
      <>
        {this.renderTemplates()}
        {this.renderMessageLoader()}
      </>,
    );
  }

  private renderTemplates() {
    const { isLoadingTemp, failure } = this.state;
    const close = () => this.templates.current?.closeSheet();
    return (
      <ModalBottomSheet label={AppStrings.selectBarcodeType} ref={this.templates}>
        <BottomSheetHeader onClosePress={close} title={AppStrings.selectBarcodeType} />
        <CommonList
          data={this.props.itemSkuTemplates}
          enableRefresh
          failure={failure}
          isRefreshing={isLoadingTemp}
          keyExtractor={({ template }) => template}
          onRefresh={this.fetchSkuTemplate}
          onRetry={this.fetchSkuTemplate}
          renderItem={({ item: { name, template } }) => (
            <ActionRow
              onClickItem={() => {
                close();
                void this.onPrintSkuTemp(template);
              }}
              value={`${name} (${template})`}
            />
          )}
        />
      </ModalBottomSheet>
    );
  }

  private onChangeQty = (changed: InventoryItem, qty: string) =>
    this.setState(({ itemList }) => ({
      itemList: itemList.map((row) => (row.data.id === changed.id ? { ...row, qty } : row)),
    }));

  private fetchSkuTemplate = () => {
    this.setState({ isLoadingTemp: true, failure: undefined });
    this.props.dispatch(
      itemsActions.getItemSkuTemplate({
        onSuccess: () => this.setState({ isLoadingTemp: false }),
        onFailure: (failure) => {
          this.setState({ isLoadingTemp: false, failure });
          this.showErrorUI(failure);
        },
      }),
    );
  };

  private onPrintSkuTemp = async (template: string) => {
    const { itemsGroupListing } = this.props;
    const items = this.state.itemList.map(({ data, qty }) => ({ data: skuLabelTexts(data, itemsGroupListing), qty }));
    this.showMessageLoader(AppStrings.downloadInProgress);
    try {
      const { meta, response } = await printItemSkuBarCode({ data: { items, template } });
      const name = withTimeInName(meta.name);
      const saveToPath = await fileSystemService.getFileStoragePath(name);
      await fileActions.download({ fileData: { url: response, saveToPath, fileType: meta['content-type'] } });
      if (await addToDownloads(saveToPath)) this.showErrorUI(`${name} Successfully downloaded in Downloads folder`);
      // Users who have stopped waiting may be entering a voucher by now.
      else if (this.props.navigation.isFocused())
        fileSystemService.openFileUsingNativeApp(saveToPath, meta['content-type']);
    } catch (failure) {
      this.showErrorUI(checkForErrors(failure));
    } finally {
      this.hideMessageLoader();
    }
  };
}

/**
 * Adds the time to the name, as the backend gives all files of a template the same one. Otherwise users might print old
 * labels by mistake.
 */
const withTimeInName = (name: string) =>
  name.replace(/(?=\.\w+$)|$/, getDisplayFormat(new Date(), ' YYYY-MM-DD HH.mm.ss'));

/** Prints barcode labels for the chosen items. The user enters how many for each. */
export const ItemPrintSkuScreen = connectScreen(({ items: { itemSkuTemplates, itemsGroupListing } }) => ({
  itemSkuTemplates,
  itemsGroupListing,
}))(Screen);
