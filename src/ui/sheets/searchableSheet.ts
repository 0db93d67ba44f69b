import { createContext, useContext, useLayoutEffect } from 'react';

/** Tells the surrounding sheet whether it contains a search. */
export const SearchableSheet = createContext<(isSearchable: boolean) => void>(() => {});

/**
 * Keeps the surrounding sheet at its full height. With a search in it, its height would otherwise jump at every typed
 * letter.
 */
export const useFullHeight = () => {
  const setSearchable = useContext(SearchableSheet);
  useLayoutEffect(() => {
    setSearchable(true);
    return () => setSearchable(false);
  }, [setSearchable]);
};
