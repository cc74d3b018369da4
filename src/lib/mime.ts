/** File extensions by the content type that they stand for. */
const EXTENSIONS = `
  x-world/x-3dmf: 3dmf 3dm qd3d qd3
  video/x-msvideo: avi
  application/postscript: ai eps ps
  application/x-macbinary: bin
  image/bmp: bmp
  application/x-shockwave-flash: cab swf
  text/plain: c c++ log txt
  application/java: class
  text/css: css
  text/comma-separated-values: csv
  application/cdr: cdr
  application/msword: doc dot docx
  application/acad: dwg
  application/octet-stream: exe
  image/gif: gif
  application/gzip: gz
  application/x-gtar: gtar
  video/x-flv: flv
  image/x-freehand: fh4 fh5 fhc
  application/x-helpfile: help hlp
  text/html: html htm
  image/x-icon: ico
  application/x-httpd-imap: imap
  application/inf: inf
  image/jpeg: jpe jpeg jpg
  application/x-javascript: js
  text/x-java-source: java
  application/x-latex: latex
  audio/x-mpequrl: m3u
  audio/midi: midi mid
  video/quicktime: mov qt
  audio/mpeg: mp3
  video/mpeg: mpeg mpg mp2
  application/ogg: ogg
  application/x-httpd-php: phtml php
  application/pdf: pdf
  application/pgp: pgp
  image/png: png
  application/mspowerpoint: pps ppt ppz pot
  application/x-quark-express: qxd
  application/x-rar-compressed: rar
  audio/x-realaudio: ra
  audio/x-pn-realaudio: ram rm
  text/rtf: rtf
  application/x-sprite: spr sprite
  audio/x-qt-stream: stream
  text/xml-svg: svg
  text/x-sgml: sgml sgm
  application/x-tar: tar
  image/tiff: tiff tif
  application/x-compressed: tgz
  application/x-tex: tex
  video/x-mpg: vob
  audio/x-wav: wav
  x-world/x-vrml: wrl
  application/msexcel: xla
  application/vnd.ms-excel: xls xlc
  application/vnd.openxmlformats-officedocument.spreadsheetml.sheet: xlsx
  text/xml: xml
  application/zip: zip
`;

/**
 * Turned round once, when the module loads: the line "image/jpeg: jpe jpeg jpg" becomes three
 * entries that all lead to "image/jpeg". An extension that stands in two lines would take the type
 * of the later one.
 */
const MIME_BY_EXTENSION = new Map(
  EXTENSIONS.trim()
    .split('\n')
    .flatMap((line) => {
      // The outer trim reaches only the two ends of the table, so each line still has its indent
      // to lose. Type and extensions part at a colon with a space behind it.
      const [type = '', extensions = ''] = line.trim().split(': ');
      // Extensions are parted by exactly one space; a second would add an empty extension to the
      // map. `as const` keeps each pair a tuple, which the map needs for its types.
      return extensions.split(' ').map((extension) => [extension, type] as const);
    }),
);

/** The content type of a lower-case extension without its dot, or false. */
export const getMIMEfromEXT = (extension: string): string | false => MIME_BY_EXTENSION.get(extension) ?? false;

/** How files begin that phones and browsers know, in the order in which they are tried. */
const BEGINNINGS: readonly (readonly [RegExp, string])[] = [
  [/^\xff\xd8\xff/, 'image/jpeg'],
  [/^\x89PNG/, 'image/png'],
  [/^GIF8/, 'image/gif'],
  [/^RIFF....WEBP/s, 'image/webp'],
  [/^(II\*\0|MM\0\*)/, 'image/tiff'],
  [/^....ftyp(hei|hev|mif1|msf1)/s, 'image/heic'],
  [/^....ftypavi/s, 'image/avif'],
  [/^....ftypM4[AB]/s, 'audio/mp4'],
  [/^....ftypqt/s, 'video/quicktime'],
  [/^....(ftyp|moov|mdat|wide|free|skip)/s, 'video/mp4'],
  [/^\x1a\x45\xdf\xa3/, 'video/webm'],
  [/^RIFF....AVI/s, 'video/x-msvideo'],
  [/^(\x30\x26\xb2\x75|FLV|\0\0\x01[\xb3\xba]|G[^]{187}G)/, 'video/mpeg'],
  [/^(ID3|\xff[\xe2-\xfb])/, 'audio/mpeg'],
  [/^RIFF....WAVE/s, 'audio/wav'],
  [/^(OggS|fLaC|caff|FORM|#!AMR)/, 'audio/ogg'],
];

/** The content type of a photo, video or recording by how the file begins, whatever its name says, or false. */
export function getMIMEfromContent(beginning: Uint8Array): string | false {
  // Each byte becomes the letter with the same number, 0 to 255, so that `\xff` in a pattern means
  // the byte 0xff. Decoding the bytes as UTF-8 would spoil those above 0x7f. They are passed as
  // separate arguments, which a whole large file would be too many for: give only the beginning,
  // but at least 189 bytes, or the longest pattern can't match.
  const text = String.fromCharCode(...beginning);
  // The first that fits wins, so narrow patterns must stay above wide ones. A recording with
  // "ftypM4A " from its fifth byte on is "audio/mp4"; the later line for any "ftyp" fits it too
  // and would make it a video. An empty beginning fits none and gives false.
  return BEGINNINGS.find(([start]) => start.test(text))?.[1] ?? false;
}
