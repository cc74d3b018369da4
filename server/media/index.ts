/** The store of pictures, videos, recordings and documents. */
export interface Media {
  /** An address under which the file can be read for at least seven days; the same one all day, so that it is cached. */
  sign(path: string, origin: string): string;
}
