import { minBy } from 'es-toolkit';
import { createContext, type RefObject, useContext, useLayoutEffect } from 'react';
import type { View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { announceFieldError } from '@/platform/announceFieldError';

/** Scrolls the surrounding form until the field is visible. */
export const ShowInForm = createContext<(field: View) => void>(() => {});

interface InvalidField {
  field: View;
  error: string;
  isSeen: () => boolean;
  show: (field: View) => void;
}

/** The fields with an error on all open screens, in no particular order. */
const invalidFields = new Set<InvalidField>();

/** Registers a field while it shows an error, so that the form can scroll to it. */
export const useInvalidField = (layout: RefObject<View | null>, error?: string) => {
  const isSeen = useContext(ScreenShown);
  const show = useContext(ShowInForm);
  useLayoutEffect(() => {
    if (error === undefined || !layout.current) return;
    const invalid = { field: layout.current, error, isSeen, show };
    invalidFields.add(invalid);
    return () => void invalidFields.delete(invalid);
  }, [layout, error, isSeen, show]);
};

const visibleInvalidFields = () => [...invalidFields].filter(({ isSeen }) => isSeen());

/** Whether a field on the visible screen shows an error. */
export const hasInvalidField = (): boolean => visibleInvalidFields().length > 0;

const placeOf = (invalid: InvalidField) =>
  new Promise<InvalidField & { top: number }>((resolve) => {
    invalid.field.measureInWindow((_left, top) => resolve({ ...invalid, top }));
  });

/** Scrolls to the topmost field with an error, and tells screen readers about it. */
export const showFirstInvalidField = async (): Promise<void> => {
  const first = minBy(await Promise.all(visibleInvalidFields().map(placeOf)), ({ top }) => top);
  if (!first) return;
  first.show(first.field);
  announceFieldError(first.field, first.error);
};
