import { expect, test } from 'vitest';
import { ActionTypes } from '@/services/ActionTypes';
import { companiesReducer } from './companiesReducer';
import { itemGroupUpdates } from './trackers';
import type { ProgressTracker } from './types';

const { UPDATE_TRACKER_FROM_LIST, REMOVE_TRACKER_FROM_LIST } = ActionTypes.companies;

const tracker = (requestId: string, changes: Partial<ProgressTracker> = {}): ProgressTracker => ({
  id: `id-${requestId}`,
  requestId,
  name: 'Item Group Update-g1',
  isCompleted: false,
  currentStatusInPercentage: 40,
  ...changes,
});

test('only unfinished updates of item groups are kept, each with the id of its group', () => {
  const trackers = [
    tracker('running'),
    tracker('ended', { isCompleted: true }),
    tracker('unclear', { isCompleted: undefined }),
    tracker('another job', { name: 'Import-g1' }),
    tracker('no group', { name: 'Item Group Update' }),
    tracker('no name', { name: undefined }),
  ];
  expect(itemGroupUpdates(trackers)).toEqual([{ ...tracker('running'), name: 'Item Group Update', itemGroupId: 'g1' }]);
});

test('a tracker replaces the one with its request id or is appended, and removing an unknown one does nothing', () => {
  const change = (type: string, payload: ProgressTracker) => {
    state = companiesReducer(state, { type, payload });
    return state.trackerList.map(({ requestId, currentStatusInPercentage }) => [requestId, currentStatusInPercentage]);
  };
  let state = companiesReducer(undefined, { type: '' });
  change(UPDATE_TRACKER_FROM_LIST, tracker('a'));
  change(UPDATE_TRACKER_FROM_LIST, tracker('b'));
  expect(change(UPDATE_TRACKER_FROM_LIST, tracker('a', { currentStatusInPercentage: '90' }))).toEqual([
    ['a', '90'],
    ['b', 40],
  ]);
  expect(change(REMOVE_TRACKER_FROM_LIST, tracker('c'))).toHaveLength(2);
  expect(change(REMOVE_TRACKER_FROM_LIST, tracker('a'))).toEqual([['b', 40]]);
});
