import { Media } from '../media/index.ts';
import { copyPath, folders, type Place } from '../media/places.ts';
import type { Stored } from '../media/store.ts';
import { drawingOf } from './names.ts';

/**
 * The store of media, in which the pictures of the sample journals seem to lie from the beginning. Each is drawn when
 * somebody first looks at it, so that neither the repository nor the first start has to carry them.
 */
export class MediaWithSamples extends Media {
  readonly #drawn = new Map<string, Promise<void>>();

  override async find(place: Place): Promise<Stored> {
    const picture = drawingOf(place.name);
    if (picture) await this.#draw(picture, place.name);
    return super.find(place);
  }

  /** Draws what people see first, while they are still signing up. */
  drawCovers = async (): Promise<void> => {
    const { firstSeen } = await import('./samples.ts');
    for (const name of firstSeen()) await this.find({ name, path: copyPath('medium', name), size: 'medium' });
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
    const [{ drawings }, { render }] = await Promise.all([import('./art/pictures.ts'), import('./art/render.ts')]);
    const draw = drawings.get(picture);
    if (draw) await this.keep('images', name, await render(picture, draw, 'jpeg'));
  }
}
