import type { Callbacks } from '@/services/task';
import type { ValueOf } from '@/resources/AppConstants';
import type { ScreenProps } from '@/screen/BaseScreen';
import { isCreditDebitVoucher, type VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import type { InventoryItem } from '../types';
import { ItemSearchScreen } from './ItemSearchScreen';
import { ReturnedItemsSearch } from './ReturnedItemsSearch';

/**
 * All screens that need items open the same search. These params decide what happens to the items that the user finds.
 */
interface InventoryItemSearchParams {
  /** Type of the voucher that is being composed, if the user picks items for one. */
  voucherType?: VoucherTypeKey;
  /** Whether the user selects several items, for example to share them or to add them to a catalogue. */
  isItemSearch: boolean;
  itemGroupId?: string;
  /** The items that are already selected when the search opens. */
  selectedItems: InventoryItem[];
  /**
   * Those of `selectedItems` that the user could not see on the calling screen. By default, all of them. Actions only
   * affect them if the search lists them.
   */
  unseenItems?: InventoryItem[];
  /** If false, the search only finds items of the group. */
  forAllItems: boolean;
  mode?: ValueOf<'ITEM_LIST_SEARCH_MODES'>;
  /** Adds the selected items to a catalogue. */
  extraData?: {
    addItems: (request: { data: { type: 'item'; id: number[] } } & Callbacks<unknown>) => void;
    onAddItemSuccess: () => void;
  };
  /** Receives the selection when the search closes. */
  onSearchDone: (selectedItems: InventoryItem[]) => void;
  /** Receives the item from which a variant is to be created. */
  onRowPress: (picked: { item: InventoryItem }) => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    InventoryItemSearch: InventoryItemSearchParams;
  }
}

/** For a credit or debit note, the search covers only the lines of the original bill. */
export const InventoryItemSearch = ({ navigation }: ScreenProps<'InventoryItemSearch'>) => {
  const voucherType = navigation.getParam('voucherType');
  if (voucherType && isCreditDebitVoucher(voucherType)) return <ReturnedItemsSearch navigation={navigation} />;
  // The search may already be open for another voucher type. A new key makes it start afresh.
  return <ItemSearchScreen key={voucherType} navigation={navigation} />;
};
