import type { Callbacks } from '@/services/task';
import type { ValueOf } from '@/resources/AppConstants';
import type { ScreenProps } from '@/screen/BaseScreen';
import { isCreditDebitVoucher, type VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import type { InventoryItem } from '../types';
import { ItemSearchScreen } from './ItemSearchScreen';
import { ReturnedItemsSearch } from './ReturnedItemsSearch';

/** One search serves whoever needs items. What the opener gives says what becomes of those that are found. */
interface InventoryItemSearchParams {
  /** Items are picked for the voucher of this type that is being composed. */
  voucherType?: VoucherTypeKey;
  /** Items are selected, to be worked on or added to a catalogue. */
  isItemSearch: boolean;
  itemGroupId?: string;
  /** Selected at the start. */
  selectedItems: InventoryItem[];
  /** Those of them that the list below does not show. They count only where they are seen, as all do where none are named. */
  unseenItems?: InventoryItem[];
  /** Otherwise only items of the group are found. */
  forAllItems: boolean;
  mode?: ValueOf<'ITEM_LIST_SEARCH_MODES'>;
  /** The catalogue that the selected items are added to. */
  extraData?: {
    addItems: (request: { data: { type: 'item'; id: number[] } } & Callbacks<unknown>) => void;
    onAddItemSuccess: () => void;
  };
  /** Gets the selection when the search closes. */
  onSearchDone: (selectedItems: InventoryItem[]) => void;
  /** Gets the item that a new one is to be a variant of. */
  onRowPress: (picked: { item: InventoryItem }) => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    InventoryItemSearch: InventoryItemSearchParams;
  }
}

/** A note takes back what its bill has sold; everything else is found among the company's items. */
export const InventoryItemSearch = ({ navigation }: ScreenProps<'InventoryItemSearch'>) => {
  const voucherType = navigation.getParam('voucherType');
  if (voucherType && isCreditDebitVoucher(voucherType)) return <ReturnedItemsSearch navigation={navigation} />;
  // The open route is given to another voucher.
  return <ItemSearchScreen key={voucherType} navigation={navigation} />;
};
