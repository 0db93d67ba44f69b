import { minBy } from 'es-toolkit';
import { createContext, type RefObject, useContext, useLayoutEffect } from 'react';
import type { View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { tellRefusal } from '@/platform/tellRefusal';

/** Scrolls the form around a field until that is in sight. */
export const ShowInForm = createContext<(field: View) => void>(() => {});

interface RefusedField {
  field: View;
  error: string;
  isSeen: () => boolean;
  show: (field: View) => void;
}

/** Those of all open screens that show an error, in no order. */
const refusedFields = new Set<RefusedField>();

/** Lets the form lead to a field, whatever its kind, as long as it shows an error. */
export const useRefusal = (layout: RefObject<View | null>, error?: string) => {
  const isSeen = useContext(ScreenShown);
  const show = useContext(ShowInForm);
  useLayoutEffect(() => {
    if (error === undefined || !layout.current) return;
    const refused = { field: layout.current, error, isSeen, show };
    refusedFields.add(refused);
    return () => void refusedFields.delete(refused);
  }, [layout, error, isSeen, show]);
};

const refusedInSight = () => [...refusedFields].filter(({ isSeen }) => isSeen());

/** Whether the user is being led to what is wrong. */
export const isFormRefused = (): boolean => refusedInSight().length > 0;

const placeOf = (refused: RefusedField) =>
  new Promise<RefusedField & { top: number }>((resolve) => {
    refused.field.measureInWindow((_left, top) => resolve({ ...refused, top }));
  });

/** Leads to the topmost field that shows an error. */
export const showFirstRefused = async (): Promise<void> => {
  const first = minBy(await Promise.all(refusedInSight().map(placeOf)), ({ top }) => top);
  if (!first) return;
  first.show(first.field);
  tellRefusal(first.field, first.error);
};
