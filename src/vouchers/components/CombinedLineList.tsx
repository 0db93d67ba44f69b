import { AppStrings } from '@/resources/AppStrings';
import { CommonSectionList } from '@/ui/lists/CommonSectionList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import type { VoucherLineItem } from '../model/calculation/types';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { LineItemRow } from './LineItemRow';
import { LinkedVoucherRow } from './LinkedVoucherRow';

interface CombinedLineListProps {
  title: string;
  vouchers: VoucherListEntry[];
  lines: VoucherLineItem[];
  canEdit: boolean;
  onVoucherDelete: (id: string) => void;
}

const isVoucher = (row: VoucherListEntry | VoucherLineItem): row is VoucherListEntry => '_id' in row;

/** Lists the vouchers that a bill was combined from, and then their lines. Only whole vouchers can be removed. */
export const CombinedLineList = ({ title, vouchers, lines, canEdit, onVoucherDelete }: CombinedLineListProps) => (
  <CommonSectionList<VoucherListEntry | VoucherLineItem>
    data={[
      { key: 'linkedVouchers', title, data: vouchers },
      { key: 'lineItems', title: AppStrings.lineItems, data: lines },
    ]}
    itemSeperator={ListSeparator}
    keyExtractor={(row) => (isVoucher(row) ? row._id : String(row.serialNo))}
    renderItemList={({ item }) =>
      isVoucher(item) ? (
        <LinkedVoucherRow data={item} onDeletePress={onVoucherDelete} showDelete={canEdit && vouchers.length > 1} />
      ) : (
        <LineItemRow item={item} />
      )
    }
    stickySectionHeadersEnabled
  />
);
