declare module '*.svg' {
  const picture: import('./icon.ts').Picture;
  export default picture;
}

declare module '*.webp' {
  const picture: import('./icon.ts').Picture;
  export default picture;
}

declare module 'lucide-static/dist/esm/icons/*.mjs' {
  /** The icon as SVG text, drawn in `currentColor`. */
  const svg: string;
  export default svg;
}
