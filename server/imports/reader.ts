import { parentPort, workerData } from 'node:worker_threads';

import { unzipSync, zipSync } from 'fflate';
import Papa from 'papaparse';
import { readSheet } from 'read-excel-file/universal';

/** Bytes that a sheet may unpack to: a list of some thousand people has one or two million. */
const mostUnpacked = 40 * 1024 * 1024;

/** Packs a workbook anew, once it is known what is in it. What it says of itself may be wrong, and ends the reading. */
function checked(bytes: Uint8Array): Blob {
  let size = 0;
  const files = unzipSync(bytes, {
    filter: ({ originalSize }) => {
      size += originalSize;
      if (size > mostUnpacked) throw new Error('too large');
      return true;
    },
  });
  return new Blob([zipSync(files, { level: 0 })]);
}

/** Spreadsheets write texts in one of three ways. */
function textOf(bytes: Uint8Array): string {
  const start = bytes[0]! * 256 + bytes[1]!;
  if (start === 0xfffe || start === 0xfeff)
    return new TextDecoder(start === 0xfffe ? 'utf-16le' : 'utf-16be').decode(bytes);
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('windows-1252').decode(bytes);
  }
}

async function read(bytes: Uint8Array): Promise<unknown[][]> {
  if (bytes[0] === 0x50 && bytes[1] === 0x4b) return readSheet(checked(bytes));
  const text = textOf(bytes);
  // Nor is a page, or what programs tell each other.
  if (/[\u0000-\u0008]|^\s*[[{<]/.test(text)) throw new Error('no list');
  return Papa.parse<string[]>(text, { skipEmptyLines: true }).data;
}

/** Two lists may write the same name with other blanks, or with its signs apart. */
const cellOf = (cell: unknown): string =>
  (typeof cell === 'string' || typeof cell === 'number' ? String(cell) : '')
    .slice(0, 1000)
    .normalize('NFC')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, 500);

/** School programs write more than is asked for, also before the names. */
const mostColumns = 12;

const rows = await read(workerData as Uint8Array);
parentPort!.postMessage(rows.map((row) => row.slice(0, mostColumns).map(cellOf)));
