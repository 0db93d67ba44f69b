import type { Database } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import type { Resource } from '../routes';

const STEP = 50;

interface TrackerRow {
  id: string;
  requestId: string;
  name: string;
  percentage: number;
}

/** The work itself is done at once; the tracker shows the app the course that it expects of a long one. */
export const progressTrackers: Resource = ({ company }, { db }) => {
  company.get('~/progress-trackers', ({ companyId }) =>
    db.all<TrackerRow>('SELECT * FROM progressTrackers WHERE companyId = ? ORDER BY rowid', [companyId]).map(toTracker),
  );

  company.get('~/progress-trackers/:id', ({ companyId, params: { id } }) => {
    db.run('UPDATE progressTrackers SET percentage = min(100, percentage + ?) WHERE id = ? AND companyId = ?', [
      STEP,
      id,
      companyId,
    ]);
    return readTracker(db, companyId, id);
  });
};

/** Answers the new tracker, which the app then fetches until it is completed. */
export const startTracker = (db: Database, companyId: string, name: string) => {
  const id = newId();
  db.insert('progressTrackers', {
    id,
    companyId,
    requestId: newId(),
    name,
    percentage: 0,
    createdAt: new Date().toISOString(),
  });
  return readTracker(db, companyId, id);
};

const readTracker = (db: Database, companyId: string, id: string) => {
  const row = db.get<TrackerRow>('SELECT * FROM progressTrackers WHERE id = ? AND companyId = ?', [id, companyId]);
  if (!row) throw notFound('This update');
  return toTracker(row);
};

const toTracker = ({ id, requestId, name, percentage }: TrackerRow) => ({
  id,
  requestId,
  name,
  isCompleted: percentage === 100,
  currentStatusInPercentage: percentage,
});
