// The shared world lies in a small database, entry by entry.
import { chmodSync, closeSync, mkdirSync, openSync, readdirSync } from "node:fs";
import Database from "libsql";

/**
 * Of all that is stored. Raise it when something in there is renamed, moved or gets another form: a server can't read a
 * city of another version, and begins a new one in its place. New lists, and new fields of records that may be blank,
 * don't need it.
 */
const version = 2;

/** An entry as it is stored: where it stands in its list, its key when that is a map, its record as text. */
export interface Row {
  place: number;
  key: string | null;
  text: string;
}

export interface Changes {
  name: string;
  isMap: boolean;
  /** Places that are free now. */
  removed: number[];
  written: Row[];
}

declare global {
  /** The open databases by file. They outlive a reload of the server's code, for only one connection may exist. */
  var openDatabases: Map<string, Database.Database> | undefined;
}

function adviceFor({ code, message }: Error & { code?: string }, folder: string, file: string) {
  if (code === "SQLITE_BUSY")
    return `Another server uses the folder ${folder}. Give this one a folder of its own: DATA=.data2 npm start`;
  if (code === "SQLITE_NOTADB" || code === "SQLITE_CORRUPT")
    return `${file} is damaged: ${message}. Remove it to begin with a new city.`;
  if (code === "SQLITE_FULL" || code === "ENOSPC") return `There is no room left for ${file}.`;
  return `${file} can't be opened: ${message}. The server needs the right to read and write there.`;
}

function connect(folder: string) {
  const file = `${folder}/city.db`;
  globalThis.openDatabases ??= new Map();
  const open = globalThis.openDatabases.get(file);
  if (open) return open;
  let database: Database.Database | undefined;
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    // Whoever else works on this machine is no resident's friend. What the database puts beside it gets the same rights
    closeSync(openSync(file, "a", 0o600));
    for (const name of readdirSync(folder)) if (name.startsWith("city.db")) chmodSync(`${folder}/${name}`, 0o600);
    database = new Database(file);
    // A second server could only read an old state, and write it back
    database.exec("PRAGMA locking_mode = EXCLUSIVE");
    database.prepare("PRAGMA journal_mode = WAL").get();
    // What was committed outlives the process at any moment; a power cut may take the last seconds
    database.exec("PRAGMA synchronous = NORMAL");
  } catch (error) {
    database?.close();
    // Nothing is written over what may only be out of reach for a moment
    throw new Error(adviceFor(error as Error & { code?: string }, folder, file), { cause: error });
  }
  globalThis.openDatabases.set(file, database);
  return database;
}

export class Storage {
  /** So many characters have come out of it or gone into it. */
  moved = 0;
  private readonly database: Database.Database;
  private readonly statements = new Map<string, Database.Statement>();

  /** Without a folder all stays in memory. `beginning` hears that a new city begins, before a former one goes. */
  constructor(folder?: string, beginning?: () => void) {
    this.database = folder === undefined ? new Database(":memory:") : connect(folder);
    const { user_version: found } = this.database.prepare("PRAGMA user_version").get() as { user_version: number };
    if (found === version) return;
    const tables = this.database.prepare("SELECT name FROM sqlite_master WHERE type = 'table'").all();
    if (tables.length) console.log(`The city in ${folder} is from another version of the server. A new one begins.`);
    beginning?.();
    this.doWhole(() => {
      for (const { name } of tables as { name: string }[]) this.database.exec(`DROP TABLE "${name}"`);
      this.database.exec(`
        CREATE TABLE lists (name TEXT PRIMARY KEY, isMap INTEGER) WITHOUT ROWID;
        CREATE TABLE entries (list TEXT, place REAL, key TEXT, text TEXT, PRIMARY KEY (list, place)) WITHOUT ROWID;
        CREATE INDEX keys ON entries (list, key) WHERE key IS NOT NULL;
        PRAGMA user_version = ${version}`);
    });
  }

  private prepare(sql: string) {
    let statement = this.statements.get(sql);
    if (!statement) {
      statement = this.database.prepare(sql);
      this.statements.set(sql, statement);
    }
    return statement;
  }

  close() {
    this.database.close();
  }

  /** Whether a list is a map; undefined when there is none. */
  isMap(name: string) {
    const list = this.prepare("SELECT isMap FROM lists WHERE name = ?").get(name) as { isMap: number } | undefined;
    return list && Boolean(list.isMap);
  }

  read(name: string) {
    const rows = this.prepare("SELECT place, key, text FROM entries WHERE list = ? ORDER BY place").all(name) as Row[];
    for (const { text } of rows) this.moved += text.length;
    return rows;
  }

  readText(name: string, place: number) {
    const { text } = this.prepare("SELECT text FROM entries WHERE list = ? AND place = ?").get(name, place) as Row;
    this.moved += text.length;
    return text;
  }

  /** Where the entry with a key stands. */
  findPlace(name: string, key: string) {
    const row = this.prepare("SELECT place FROM entries WHERE list = ? AND key = ?").get(name, key);
    return (row as Row | undefined)?.place;
  }

  /** All keys of a map, without what they lead to. */
  readKeys(name: string) {
    const rows = this.prepare("SELECT place, key FROM entries INDEXED BY keys WHERE list = ? AND key IS NOT NULL");
    return (rows.all(name) as Omit<Row, "text">[]).sort((one, other) => one.place - other.place);
  }

  lastPlace(name: string) {
    const row = this.prepare("SELECT max(place) AS place FROM entries WHERE list = ?").get(name);
    return (row as Row).place ?? 0;
  }

  write(changes: Changes[], isAfresh: boolean) {
    this.doWhole(() => {
      if (isAfresh) this.database.exec("DELETE FROM lists; DELETE FROM entries");
      for (const { name, isMap, removed, written } of changes) {
        this.prepare("REPLACE INTO lists VALUES (?, ?)").run(name, Number(isMap));
        for (const place of removed) this.prepare("DELETE FROM entries WHERE list = ? AND place = ?").run(name, place);
        for (const { place, key, text } of written) {
          this.prepare("REPLACE INTO entries VALUES (?, ?, ?, ?)").run(name, place, key, text);
          this.moved += text.length;
        }
      }
    });
  }

  /** Stores everything or, when it fails, nothing. */
  private doWhole(work: () => void) {
    this.database.exec("BEGIN IMMEDIATE");
    try {
      work();
      this.database.exec("COMMIT");
    } catch (error) {
      // A full disk has taken everything back by itself
      if (this.database.inTransaction) this.database.exec("ROLLBACK");
      throw error;
    }
  }
}
