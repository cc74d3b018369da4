import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

import { classes } from './classes.ts';
import type { Phone } from './phone.ts';
import { textIn } from './request.ts';

/** The app brings its own. */
const { AbortController } = globalThis;

interface Options {
  overwrite?: boolean;
  encoding?: 'utf8' | 'base64';
  idempotent?: boolean;
}

interface Upload {
  httpMethod?: string;
  headers?: Record<string, string>;
}

const at = (uri: string) => fileURLToPath(uri.startsWith('file:') ? uri : pathToFileURL(uri));

/** The file system of the phone: a folder of this machine that goes with the test. */
export function fileSystem(phone: Phone): object {
  const folder = (name: string) => {
    const made = path.join(phone.folder, name);
    fs.mkdirSync(made, { recursive: true });
    return `${pathToFileURL(made).href}/`;
  };

  class Place extends classes.SharedObject {
    uri: string;
    constructor(uri: string) {
      super();
      this.uri = uri;
    }
    get path() {
      return at(this.uri);
    }
    validatePath() {}
    get exists() {
      return fs.existsSync(this.path);
    }
    delete() {
      fs.rmSync(this.path, { recursive: true });
    }
    copySync(to: Place, { overwrite }: Options = {}) {
      fs.cpSync(this.path, to.path, { recursive: true, force: Boolean(overwrite), errorOnExist: !overwrite });
    }
    copy(to: Place, options?: Options) {
      return Promise.resolve(this.copySync(to, options));
    }
    move(to: Place, { overwrite }: Options = {}) {
      if (to.exists && !overwrite) throw new Error('there is one already');
      fs.renameSync(this.path, to.path);
      this.uri = to.uri;
      return Promise.resolve();
    }
  }

  class FileSystemDirectory extends Place {
    create() {
      fs.mkdirSync(this.path, { recursive: true });
    }
    listAsRecords() {
      return fs.readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
        isDirectory: entry.isDirectory(),
        uri: pathToFileURL(path.join(this.path, entry.name)).href,
      }));
    }
  }

  class FileSystemFile extends Place {
    get size() {
      return this.exists ? fs.statSync(this.path).size : 0;
    }
    get type() {
      return /\.jpe?g$/.test(this.uri) ? 'image/jpeg' : '';
    }
    create() {
      fs.mkdirSync(path.dirname(this.path), { recursive: true });
      fs.writeFileSync(this.path, '');
    }
    write(content: string | Uint8Array, { encoding = 'utf8' }: Options = {}) {
      fs.writeFileSync(this.path, content, typeof content === 'string' ? encoding : undefined);
      return Promise.resolve();
    }
    text() {
      return Promise.resolve(fs.readFileSync(this.path, 'utf8'));
    }
    bytesSync() {
      return new Uint8Array(fs.readFileSync(this.path));
    }
    bytes() {
      return Promise.resolve(this.bytesSync());
    }
    open() {
      const bytes = this.bytesSync();
      let read = 0;
      return { readBytes: (length: number) => bytes.slice(read, (read += length)), close: () => undefined };
    }
  }

  class FileSystemUploadTask extends classes.SharedObject {
    readonly #stop = new AbortController();
    async start(url: string, file: FileSystemFile, { httpMethod = 'POST', headers = {} }: Upload) {
      const { signal } = this.#stop;
      const reply = await phone.request(url, { method: httpMethod, headers, body: file.bytesSync(), signal });
      return { status: reply.status, body: textIn(reply), headers: {} };
    }
    cancel() {
      this.#stop.abort();
    }
  }

  return {
    FileSystemDirectory,
    FileSystemFile,
    FileSystemUploadTask,
    FileSystemDownloadTask: classes.SharedObject,
    FileSystemWatcher: classes.SharedObject,
    documentDirectory: folder('Documents'),
    cacheDirectory: folder('Library/Caches'),
    bundleDirectory: folder('Bundle'),
    info: (uri: string) => {
      const found = fs.statSync(at(uri), { throwIfNoEntry: false });
      return { exists: Boolean(found), isDirectory: found?.isDirectory() ?? null };
    },
    downloadFileAsync: async (url: string, to: Place) => {
      const { status, bytes } = await phone.request(url);
      if (status !== 200) throw new Error(`the server answered ${status}`);
      fs.writeFileSync(to.path, bytes);
      return to.uri;
    },
  };
}
