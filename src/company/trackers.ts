import type { ProgressTracker } from './types';

const ITEM_GROUP_UPDATE = 'Item Group Update';

/**
 * The unfinished updates of item groups. The server names them "Item Group Update-<item group id>"; the app shows
 * the first half and finds the group by the second.
 */
export const itemGroupUpdates = (trackers: ProgressTracker[]): ProgressTracker[] =>
  trackers
    .filter((tracker) => tracker.name?.includes(ITEM_GROUP_UPDATE) && tracker.isCompleted === false)
    .map((tracker) => {
      const [name, itemGroupId] = tracker.name.split('-');
      return { ...tracker, name, itemGroupId };
    })
    .filter(({ name, itemGroupId }) => name && itemGroupId);
