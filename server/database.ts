import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import Database from 'libsql'

export type Store = Database.Database

// One step for each change of the tables: a folder of an older server is brought up to date at the start.
const steps = [
  `create table accounts (
     id text primary key,
     name text not null,
     folded_name text not null unique,
     password text not null,
     profile text not null
   );
   create table sessions (
     token_hash text primary key,
     account text not null references accounts on delete cascade,
     expires integer not null
   );
   create index sessions_of_account on sessions (account);
   create table journals (
     id text primary key,
     owner text unique references accounts on delete cascade
   );
   create table entries (
     journal text not null references journals on delete cascade,
     object_id text not null,
     activity text,
     assignment text,
     favorite integer not null,
     title text not null,
     timestamp real,
     creation_time real,
     textsize real,
     due_date real,
     metadata text not null,
     text blob not null,
     primary key (journal, object_id)
   );
   create index newest_entries on entries (journal, timestamp desc, object_id);
   create table statistics (
     id integer primary key,
     account text not null references accounts on delete cascade,
     record text not null
   );
   create index statistics_of_account on statistics (account);
   insert into journals (id, owner) values (lower(hex(randomblob(16))), null);`,
]

/** Tries at once whether everything can be read and written, so that a classroom which opens can also save. */
export function openStore(folder: string): Store {
  try {
    return opened(folder)
  } catch (error) {
    const trouble = troubleOf(error)
    throw trouble ? new Error(`${trouble} (${folder})`, { cause: error }) : error
  }
}

function opened(folder: string): Store {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  const store = new Database(join(folder, 'classroom.db'))
  store.pragma('journal_mode = wal')
  // An answered save is on the disk, even if the power fails a moment later.
  store.pragma('synchronous = full')
  store.pragma('foreign_keys = on')
  store.pragma('busy_timeout = 5000')

  const [{ quick_check: state }] = store.pragma('quick_check(1)') as [{ quick_check: string }]
  if (state !== 'ok') throw new Error(`SQLITE_CORRUPT: ${state}`)
  const [{ user_version: done }] = store.pragma('user_version') as [{ user_version: number }]
  if (done > steps.length) throw new Error(`${folder} was written by a newer server`)
  for (let step = done; step < steps.length; step++) {
    store.transaction(() => store.exec(`${steps[step]}; pragma user_version = ${step + 1}`)).immediate()
  }
  store.exec(`begin immediate; pragma user_version = ${steps.length}; commit`)
  return store
}

const troubles: [RegExp, string][] = [
  // On a full disk, SQLite ends a transaction by itself; then the package only says that it can't.
  [/SQLITE_(FULL|IOERR)|ENOSPC|no transaction is active/, 'the disk is full or broken'],
  // The package has no name for a folder that can't be written, only SQLite's text.
  [/readonly database|database .*: 14\b|EACCES|EPERM/, 'the folder or a file in it belongs to another user'],
  [/SQLITE_(CORRUPT|NOTADB)/, 'the database is damaged, please copy a backup back'],
]

/** What a teacher can mend, if that is why nothing can be stored. */
export function troubleOf(error: unknown): string | undefined {
  const { code = '', message } = error as Error & { code?: string }
  return troubles.find(([signs]) => signs.test(`${code} ${message}`))?.[1]
}

export function closeStore(store: Store): void {
  store.pragma('wal_checkpoint(truncate)')
  store.close()
}
