import type { ProgressTracker } from './types';

const ITEM_GROUP_UPDATE = 'Item Group Update';

/**
 * The server names the update of a group "Item Group Update-<item group id>"; the app shows the first half and finds the
 * group by the second.
 */
export const withItemGroup = (tracker: ProgressTracker): ProgressTracker => {
  const [name, itemGroupId = tracker.itemGroupId] = tracker.name.split('-');
  return { ...tracker, name, itemGroupId };
};

/** The unfinished updates of item groups. */
export const itemGroupUpdates = (trackers: ProgressTracker[]): ProgressTracker[] =>
  trackers
    .filter((tracker) => tracker.name?.includes(ITEM_GROUP_UPDATE) && tracker.isCompleted === false)
    .map(withItemGroup)
    .filter(({ name, itemGroupId }) => name && itemGroupId);
