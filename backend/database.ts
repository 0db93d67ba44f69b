import { accessSync, constants, existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';

import Libsql from 'libsql';

import { FIRST_STEP, schema } from './schema';

export type Value = string | number | boolean | null | undefined;
export type Row = Record<string, Value>;
type Parameters = readonly Value[] | Row;

/** Thrown before anything in the folder has been changed. The message is for the person who started the backend. */
export class UnusableFolder extends Error {}

/**
 * The backend's only connection to the SQLite file. Calls are synchronous, so no handler sees another one's
 * half-finished changes. Values are always passed as parameters; table and column names come only from the code.
 */
export class Database {
  private readonly connection;
  private readonly statements = new Map<string, ReturnType<Libsql.Database['prepare']>>();

  constructor(dataDir: string) {
    const file = join(dataDir, 'pavora.db');
    requireWritable(dataDir, file);
    this.connection = new Libsql(file);
    // Waits up to a minute while another backend has locked the database, for example to create the sample companies.
    this.connection.exec('PRAGMA busy_timeout = 60000');
    // Saved changes must survive a power cut. On a Mac, this also requires fullfsync.
    this.connection.exec('PRAGMA synchronous = FULL; PRAGMA fullfsync = ON');
    this.migrate();
    // With a write-ahead log, each commit has to be written to the disk only once.
    this.beginLog();
    // Reads the file through the system's file cache. The driver's own cache of 2 MB is too small to add up large
    // books.
    this.connection.exec('PRAGMA mmap_size = 1073741824');
    this.connection.exec('PRAGMA foreign_keys = ON');
  }

  all<Result = Row>(sql: string, parameters: Parameters = []): Result[] {
    return this.prepare(sql).all(bindable(parameters)) as Result[];
  }

  get<Result = Row>(sql: string, parameters: Parameters = []): Result | undefined {
    return this.all<Result>(sql, parameters)[0];
  }

  /** Returns the number of changed rows. */
  run(sql: string, parameters: Parameters = []): number {
    return this.prepare(sql).run(bindable(parameters)).changes;
  }

  /** Returns the row number, which is also the id in tables that number their rows. */
  insert(table: string, row: Row): number {
    const columns = Object.keys(row);
    const values = columns.map((column) => `:${column}`);
    const sql = `INSERT INTO ${table} (${columns.join(', ')}) VALUES (${values.join(', ')})`;
    return Number(this.prepare(sql).run(bindable(row)).lastInsertRowid);
  }

  /** Inserts rows that have the same columns in one statement. Inserting thousands one by one takes twice as long. */
  insertAll(table: string, rows: Row[]): void {
    if (!rows.length) return;
    const columns = Object.keys(rows[0]);
    const values = columns.map((column) => `value ->> '${column}'`);
    const sql = `INSERT INTO ${table} (${columns.join(', ')}) SELECT ${values.join(', ')} FROM json_each(?)`;
    this.run(sql, [JSON.stringify(rows)]);
  }

  /**
   * Changes the given columns of the rows that match `where`, and returns how many match. Undefined values are skipped.
   */
  update(table: string, changes: Row, where: Row): number {
    const columns = Object.keys(changes).filter((column) => changes[column] !== undefined);
    const condition = Object.keys(where)
      .map((column) => `${column} IS ?`)
      .join(' AND ');
    const keys = Object.values(where);
    if (!columns.length) return this.all(`SELECT 1 FROM ${table} WHERE ${condition}`, keys).length;
    const assignments = columns.map((column) => `${column} = ?`).join(', ');
    const values = columns.map((column) => changes[column]);
    return this.run(`UPDATE ${table} SET ${assignments} WHERE ${condition}`, [...values, ...keys]);
  }

  /** Runs the work as one transaction: all is stored, or nothing. Inside another transaction it joins that one. */
  transaction<Result>(work: () => Result): Result {
    if (this.connection.inTransaction) return work();
    this.connection.exec('BEGIN IMMEDIATE');
    try {
      const result = work();
      this.connection.exec('COMMIT');
      return result;
    } catch (failure) {
      if (this.connection.inTransaction) this.connection.exec('ROLLBACK');
      throw failure;
    }
  }

  close(): void {
    this.statements.clear();
    try {
      // Moves the log into the database file, so that a copy of this file alone is complete. The driver does not do so.
      this.connection.exec('PRAGMA busy_timeout = 0; PRAGMA wal_checkpoint(TRUNCATE)');
    } catch {
      // The log stays if the disk is full, or if another backend still needs it.
    }
    this.connection.close();
  }

  private prepare(sql: string) {
    const known = this.statements.get(sql);
    if (known) return known;
    const statement = this.connection.prepare(sql);
    this.statements.set(sql, statement);
    return statement;
  }

  /**
   * Retries because SQLite does not wait for this lock, which another backend may hold if both create the folder at
   * once.
   */
  private beginLog(): void {
    while (!this.setJournal('WAL'));
  }

  /** Returns false if another backend is using the folder, because SQLite then cannot change the journal mode. */
  private setJournal(mode: 'WAL' | 'DELETE'): boolean {
    try {
      this.connection.exec(`PRAGMA journal_mode = ${mode}`);
      return true;
    } catch (failure) {
      if ((failure as { code?: string }).code !== 'SQLITE_BUSY') throw failure;
      return false;
    }
  }

  /** Number of schema steps that have been applied to the folder. */
  private countSteps(): number {
    const { user_version: version } = this.get<{ user_version: number }>('PRAGMA user_version')!;
    const done = version ? version - FIRST_STEP + 1 : 0;
    if (version && done < 1) {
      throw new UnusableFolder(
        'The data folder is from before the first release of Pavora. Move it away or choose another one: PAVORA_DATA=',
      );
    }
    if (done > schema.length) throw new UnusableFolder('The data folder belongs to a newer version of Pavora');
    return done;
  }

  private migrate(): void {
    if (this.countSteps() === schema.length) return;
    // Refuses the upgrade while a backend of an older version is running, because that one could save nothing
    // afterwards. Its open connection keeps `setJournal` from succeeding.
    if (!this.setJournal('DELETE') && this.countSteps() < schema.length) {
      throw new UnusableFolder('An older version of Pavora is running on the data folder. Stop it first');
    }
    this.transaction(() => {
      const done = this.countSteps();
      schema.slice(done).forEach((step, index) => {
        if (typeof step === 'string') this.connection.exec(step);
        else step(this);
        this.connection.exec(`PRAGMA user_version = ${FIRST_STEP + done + index}`);
      });
    });
  }
}

/** SQLite would open a read-only file without an error, and fail only when something is saved. */
const requireWritable = (dataDir: string, file: string): void => {
  try {
    mkdirSync(dataDir, { recursive: true, mode: 0o700 });
    accessSync(dataDir, constants.W_OK);
    if (existsSync(file)) accessSync(file, constants.W_OK);
  } catch {
    throw new UnusableFolder(`Nothing can be written into ${dataDir}. Choose another data folder: PAVORA_DATA=`);
  }
};

/**
 * Half an emoji in JSON, left where a text was cut off. SQLite crashes the process when it reads such a text from JSON,
 * so it is replaced. In other texts the driver replaces it itself.
 */
const halfEmoji = /\\ud[89a-f][\da-f]{2}/g;

/** The driver crashes the process on a boolean, and stores whole numbers as fractions unless they are bigints. */
const bindable = (parameters: Parameters) =>
  Array.isArray(parameters)
    ? parameters.map(toBindable)
    : Object.fromEntries(Object.entries(parameters).map(([name, value]) => [name, toBindable(value)]));

const toBindable = (value: Value) => {
  if (typeof value === 'string') return value.replace(halfEmoji, '\\ufffd');
  if (typeof value === 'boolean') return value ? 1n : 0n;
  if (Number.isSafeInteger(value)) return BigInt(value as number);
  return value ?? null;
};
