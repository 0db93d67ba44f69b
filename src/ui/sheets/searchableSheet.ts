import { createContext, useContext, useLayoutEffect } from 'react';

/** Tells the surrounding sheet whether it contains a search. */
export const SearchableSheet = createContext<(isSearchable: boolean) => void>(() => {});

/**
 * Keeps the surrounding sheet at its full height. For sheets with a search field, whose height would otherwise change
 * with the number of results.
 */
export const useFullHeight = () => {
  const setSearchable = useContext(SearchableSheet);
  useLayoutEffect(() => {
    setSearchable(true);
    return () => setSearchable(false);
  }, [setSearchable]);
};
