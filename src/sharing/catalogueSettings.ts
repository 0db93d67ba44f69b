import { AppConstants } from '@/resources/AppConstants';
import type { CatalogueSettings } from '@/services/shares';

/** Check boxes for the item details that a catalogue can show. */
export const settingsChoices = AppConstants.CATALOGUE_SETTINGS_LIST.map(({ key, name }) => ({ id: key, name }));

export const tickedIn = (settings: CatalogueSettings): string[] =>
  settingsChoices.map(({ id }) => id).filter((id) => settings?.[id as keyof CatalogueSettings]);

export const settingsOf = (ticked: readonly string[]) =>
  Object.fromEntries(settingsChoices.map(({ id }) => [id, ticked.includes(id)])) as unknown as CatalogueSettings;
