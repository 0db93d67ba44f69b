import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { ItemGroup } from './types';

export interface ItemCreationState {
  /** The group of the item that is being created or edited. Kept after the form has closed. */
  itemGroup?: Partial<ItemGroup>;
}

declare module '@/services/state' {
  interface AppState {
    itemCreation: ItemCreationState;
  }
  interface ActionPayloads extends PayloadsOf<typeof itemCreationReducer> {}
}

const initialState: ItemCreationState = { itemGroup: undefined };

export const itemCreationReducer = tableReducer(initialState, {
  [ActionTypes.items.SET_CREATE_ITEM_GROUP]: (state, itemGroup: ItemCreationState['itemGroup']) => {
    state.itemGroup = itemGroup;
  },
});
