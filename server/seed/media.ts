import { Media } from '../media/index.ts';
import { copyPath, folders, placeOf, type Place } from '../media/places.ts';
import type { Stored } from '../media/store.ts';
import { drawingOf } from './names.ts';

/**
 * The store of media, in which the pictures of the sample journals seem to lie from the beginning. Each is drawn when
 * somebody first looks at it, so that neither the repository nor the first start has to carry them.
 */
export class MediaWithSamples extends Media {
  readonly #drawn = new Map<string, Promise<void>>();

  override async find(place: Place, who?: string): Promise<Stored> {
    const picture = drawingOf(place.name);
    if (picture) await this.#draw(picture, place.name);
    return super.find(place, who);
  }

  /** Makes a picture ready before somebody asks for it. */
  draw = async ({ name }: Record<string, unknown>): Promise<void> => {
    await this.find(placeOf(copyPath('medium', String(name))));
  };

  #draw(picture: string, name: string): Promise<void> {
    let drawing = this.#drawn.get(picture);
    if (!drawing) {
      drawing = this.#drawOnce(picture, name);
      this.#drawn.set(picture, drawing);
      drawing.catch(() => this.#drawn.delete(picture));
    }
    return drawing;
  }

  async #drawOnce(picture: string, name: string): Promise<void> {
    if (await this.store.find(folders.images.path + name)) return;
    const [{ drawings }, { render }] = await Promise.all([
      import('../art/pictures/index.ts'),
      import('../art/render.ts'),
    ]);
    const draw = drawings.get(picture);
    if (draw) await this.keep('images', name, await render(picture, draw, 'jpeg'));
  }
}
