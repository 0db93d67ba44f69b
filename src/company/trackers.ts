import type { ProgressTracker } from './types';

const ITEM_GROUP_UPDATE = 'Item Group Update';

/**
 * The backend names these jobs "Item Group Update-<item group id>". The app shows the first part, and needs the id to
 * find the item group.
 */
export const withItemGroup = (tracker: ProgressTracker): ProgressTracker => {
  const [name, itemGroupId = tracker.itemGroupId] = tracker.name.split('-');
  return { ...tracker, name, itemGroupId };
};

/** The updates of item groups that are still running. */
export const itemGroupUpdates = (trackers: ProgressTracker[]): ProgressTracker[] =>
  trackers
    .filter((tracker) => tracker.name?.includes(ITEM_GROUP_UPDATE) && tracker.isCompleted === false)
    .map(withItemGroup)
    .filter(({ name, itemGroupId }) => name && itemGroupId);
