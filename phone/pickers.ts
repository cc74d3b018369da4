/*
 * Plays the system's side when the app asks for photos, files, contacts, recordings or the
 * browser. `pickers` builds an object keyed by module name, whose functions share one `Phone`.
 * Pages go through `phone.presenting.open`, which builds the answer after a delay and never
 * settles when the page is dropped or pulled away. The files behind the answers come from
 * `fileOn`, which writes them into the phone's folder.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';

import { classes } from './classes.ts';
import type { Phone } from './phone.ts';

/** A file that the system hands over. Not every one has a name that tells what it is. */
export function fileOn(phone: Phone, ending = '.jpg'): string {
  // The UUID keeps two calls from sharing a file. The folder must exist already, since
  // `writeFileSync` creates none. The ending changes just the name: with '.m4a' or '' the bytes
  // are still those of photo.jpg.
  const file = path.join(phone.folder, 'Library/Caches', randomUUID() + ending);
  writeFileSync(file, readFileSync(path.join(import.meta.dirname, 'photo.jpg')));
  return pathToFileURL(file).href;
}

/** A photo as the camera and the library give it. */
export function photo(phone: Phone) {
  const facts = { fileName: 'photo.jpg', type: 'image', mimeType: 'image/jpeg', width: 1200, height: 800 };
  const exif = { DateTimeOriginal: '2026:07:04 18:05:09' };
  return { canceled: false, assets: [{ uri: fileOn(phone), ...facts, exif }] };
}

/** The pages of the system from which people bring something along, and what they record. */
export function pickers(phone: Phone): Record<string, object> {
  /** Whoever has said no once is not asked again. */
  const ask = () => {
    // Read anew on each request, so after `phone.allows = false` the next answer is 'denied' with
    // `canAskAgain` false.
    const { allows } = phone;
    const status = allows ? 'granted' : 'denied';
    return Promise.resolve({ granted: allows, status, canAskAgain: allows, expires: 'never' });
  };

  class Contact extends classes.SharedObject {
    static presentPicker = () => phone.presenting.open('contacts', () => new Contact());
    getDetails() {
      const ways = { phones: [{ number: '+1 415 555 0100' }], emails: [{ address: 'cleo@example.com' }] };
      return Promise.resolve({ fullName: 'Cleo', ...ways });
    }
  }

  class AudioRecorder extends classes.SharedObject {
    readonly id = 'recorder';
    uri: string | null = null;
    isRecording = false;
    getStatus() {
      // The length is fixed, however long the recording ran: 4200 milliseconds, the same as the
      // player's 4.2 seconds. `url` stays null until the first `stop`.
      return { canRecord: true, isRecording: this.isRecording, durationMillis: 4200, url: this.uri };
    }
    record() {
      this.isRecording = true;
    }
    stop() {
      // Noting the fault ends nothing: the caller still gets a recording.
      if (!phone.staysAwake) phone.faults.push('The phone fell asleep while somebody spoke, and recorded no more');
      this.isRecording = false;
      this.uri = fileOn(phone, '.m4a');
      return Promise.resolve();
    }
    prepareToRecordAsync() {
      return Promise.resolve();
    }
  }

  class AudioPlayer extends classes.SharedObject {
    readonly currentStatus = { playing: false, currentTime: 0, duration: 4.2, isLoaded: true, didJustFinish: false };
    play() {}
    pause() {}
    seekTo() {
      return Promise.resolve();
    }
  }

  return {
    ExponentImagePicker: {
      // The photo is made inside the callback, so a page that never answers leaves no file behind.
      launchCameraAsync: () => phone.presenting.open('camera', () => photo(phone)),
      launchImageLibraryAsync: () => phone.presenting.open('library', () => photo(phone)),
      requestCameraPermissionsAsync: ask,
      requestMediaLibraryPermissionsAsync: ask,
      getPendingResultAsync: () => {
        // Taken out before it is handed over, so a second call gets null unless `phone.left` was
        // set again.
        const { left } = phone;
        phone.left = null;
        return Promise.resolve(left);
      },
    },
    ExpoDocumentPicker: {
      getDocumentAsync: () =>
        phone.presenting.open('files', () => {
          const uri = fileOn(phone);
          return { canceled: false, assets: [{ uri, name: 'notes.pdf', size: 10, mimeType: 'application/pdf' }] };
        }),
    },
    ExpoWebBrowser: {
      openAuthSessionAsync: async (address: string) => {
        // The address is followed first, so `url` is already known when the sign-in page opens.
        const url = await phone.browse(address);
        return phone.presenting.open('sign-in', () => ({ type: 'success', url }));
      },
      // Android opens its browser and knows no more: what that leads to comes as any other address.
      openBrowserAsync: async (address: string) => {
        const url = await phone.browse(address);
        // The caller hears 'opened' first. The link follows 50 ms later, and the return to the app
        // comes after the link.
        setTimeout(() => {
          phone.link(url);
          phone.comeBack();
        }, 50);
        return { type: 'opened' };
      },
      dismissBrowser: () => undefined,
    },
    ExpoContactsNext: { [phone.system === 'ios' ? 'ContactNext' : 'Contact']: Contact, requestPermissionsAsync: ask },
    ExpoAudio: { AudioPlayer, AudioRecorder, requestRecordingPermissionsAsync: ask },
    ExpoPrint: { print: () => phone.presenting.open('print', () => undefined) },
    ExpoMediaLibraryNext: { requestPermissionsAsync: ask },
  };
}
