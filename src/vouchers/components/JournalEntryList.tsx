import { StyleSheet } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { CommonList } from '@/ui/lists/CommonList';
import { genrateKey } from '../model/genrateKey';
import type { JournalVoucherDraft, VoucherAccountLine } from '../model/types';
import { JournalEntryRow } from './JournalEntryRow';
import { JournalTotalsFooter } from './JournalTotalsFooter';
import { SummaryLink } from './SummaryLink';

interface JournalEntryListProps {
  journal: JournalVoucherDraft;
  canEdit: boolean;
  /** Called without an entry to add a new one. */
  onOpen: (entry?: VoucherAccountLine) => void;
}

export const JournalEntryList = ({ journal, canEdit, onOpen }: JournalEntryListProps) => (
  <>
    <CommonList
      data={journal.accountList}
      footerComponent={() => (canEdit ? <SummaryLink onPress={() => onOpen()} title={AppStrings.addLine} /> : null)}
      renderEmptyList={() => null}
      renderItem={({ item, index }) => (
        <JournalEntryRow canEdit={canEdit} data={{ ...item, key: genrateKey(item.name, index) }} onPress={onOpen} />
      )}
      style={styles.list}
    />
    <JournalTotalsFooter credit={journal.creditTotalAmount} debit={journal.debitTotalAmount} />
  </>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
});
