import { createContext, useContext, useLayoutEffect } from 'react';

/** Tells the sheet around it whether it holds a search. */
export const SearchableSheet = createContext<(isSearchable: boolean) => void>(() => {});

/** A sheet with a search keeps its full height: it would jump under the finger with every letter that is typed. */
export const useFullHeight = () => {
  const setSearchable = useContext(SearchableSheet);
  useLayoutEffect(() => {
    setSearchable(true);
    return () => setSearchable(false);
  }, [setSearchable]);
};
