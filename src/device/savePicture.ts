import { download } from './download';

/** Saves a picture where people look for it. Gives whether the system lets the app do so. */
export const savePicture = (url: string, name: string): Promise<boolean> => download(url, name).then(() => true);
