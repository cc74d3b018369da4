/** Metro gives a picture's number in the app's list of files, and in the browser its address and size. */
type PictureFile = number | { uri: string; width?: number; height?: number };

declare module '*.svg' {
  const picture: PictureFile;
  export default picture;
}

declare module '*.webp' {
  const picture: PictureFile;
  export default picture;
}

declare module 'lucide-static/dist/esm/icons/*.mjs' {
  /** The icon as SVG text, drawn in `currentColor`. */
  const svg: string;
  export default svg;
}
