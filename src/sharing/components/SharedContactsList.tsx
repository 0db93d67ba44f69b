import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { CommonList } from '@/ui/lists/CommonList';
import { ListFailure } from '@/ui/lists/ListFailure';
import { TextLabel } from '@/ui/theme/TextLabel';
import { type SharedContact, type SharedContactCallbacks, SharedContactRow } from './SharedContactRow';

interface SharedContactsListProps extends SharedContactCallbacks {
  sharedContacts: SharedContact[];
  isLoading: boolean;
  /** Why some or all of the contacts could not be loaded. */
  failure?: string;
  onRetry: () => void;
  /** The first part of the list, which scrolls away with the rows. */
  renderTop: () => ReactElement;
  /** A heading above the rows, which stays visible while they scroll. */
  heading: ReactElement;
}

const HEADING = { _id: 'heading' };

const isHeading = (row: object): row is typeof HEADING => row === HEADING;

/** The people with whom a voucher or a statement has been shared. */
export const SharedContactsList = ({
  sharedContacts,
  isLoading,
  failure,
  onRetry,
  renderTop,
  heading,
  ...callbacks
}: SharedContactsListProps) => (
  <CommonList<SharedContact | typeof HEADING>
    data={sharedContacts.length > 0 ? [HEADING, ...sharedContacts] : []}
    failure={sharedContacts.length > 0 ? failure : undefined}
    isSectionHead={isHeading}
    keyExtractor={({ _id }) => _id}
    onRetry={onRetry}
    renderEmptyList={() => (
      <>
        {heading}
        {isLoading && <AppSpinner style={styles.loading} />}
        {failure !== undefined && <ListFailure message={failure} onRetry={onRetry} />}
        {!isLoading && failure === undefined && <EmptyListMessage />}
      </>
    )}
    renderItem={({ item }) => (isHeading(item) ? heading : <SharedContactRow {...callbacks} data={item} />)}
    renderListHeader={renderTop}
    style={styles.list}
  />
);

const EmptyListMessage = ({ message = 'no data found :(' }: { message?: string }) => (
  <View style={styles.empty}>
    <TextLabel style={styles.emptyText} text={message} />
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: AppColors.white },
  loading: { alignSelf: 'center', margin: 40 },
  empty: { alignItems: 'center', padding: 40 },
  emptyText: { color: AppColors.textGray },
});
