import { StyleSheet } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { NoRowsView } from '@/ui/lists/NoRowsView';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';
import type { ItemSearch } from '../hostedItemSearch';
import { isFiltering, type ItemListOptions } from '../itemListQuery';
import { ADD_ITEMS, NoItemsYet } from './NoItemsYet';

interface NoItemsProps {
  /** The search or filter that found nothing. */
  query: ItemListOptions | ItemSearch;
  onAdd?: () => void;
}

/** Shown instead of an empty list: there are no items yet, or none that match the search or filter. */
export const NoItems = ({ query, onAdd }: NoItemsProps) => {
  if ('searchText' in query) {
    return (
      <SearchNotFoundView searchText={query.searchText} text={AppStrings.noItemFound}>
        {onAdd && <PrimaryButton containerStyle={styles.button} onPress={onAdd} title={ADD_ITEMS} />}
      </SearchNotFoundView>
    );
  }
  return onAdd && !isFiltering(query) ? <NoItemsYet onAdd={onAdd} /> : <NoRowsView text={AppStrings.dataNotFound} />;
};

const styles = StyleSheet.create({
  button: { width: '50%' },
});
