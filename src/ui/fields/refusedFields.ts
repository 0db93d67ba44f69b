import { minBy } from 'es-toolkit';
import { createContext, type RefObject, useContext, useLayoutEffect } from 'react';
import type { View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { tellRefusal } from '@/platform/tellRefusal';

/** Scrolls the surrounding form until the field is visible. */
export const ShowInForm = createContext<(field: View) => void>(() => {});

interface RefusedField {
  field: View;
  error: string;
  isSeen: () => boolean;
  show: (field: View) => void;
}

/** The fields with an error on all open screens, in no particular order. */
const refusedFields = new Set<RefusedField>();

/** Registers a field while it shows an error, so that the form can lead the user to it. */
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

/** Whether a field on the visible screen shows an error. */
export const isFormRefused = (): boolean => refusedInSight().length > 0;

const placeOf = (refused: RefusedField) =>
  new Promise<RefusedField & { top: number }>((resolve) => {
    refused.field.measureInWindow((_left, top) => resolve({ ...refused, top }));
  });

/** Scrolls to the topmost field with an error, and tells screen readers about it. */
export const showFirstRefused = async (): Promise<void> => {
  const first = minBy(await Promise.all(refusedInSight().map(placeOf)), ({ top }) => top);
  if (!first) return;
  first.show(first.field);
  tellRefusal(first.field, first.error);
};
