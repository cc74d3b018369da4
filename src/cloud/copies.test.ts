import { expect, test } from 'vitest';

import { mergeCopies } from './copies.ts';

const at = (size: string, file: string) => `https://a.example/media/resizedImages/${size}/${file}?until=1&seal=${file}`;
const sound = 'https://a.example/media/public/audio/a.m4a?until=1';
const still = 'https://a.example/media/public/video-thumbs/a_2.jpeg?until=1';

test.each([
  [
    'another picture takes the place of all copies',
    { largeImage: at('large', 'a.jpg'), smallImage: at('small', 'a.jpg') },
    { mediumImage: at('medium', 'b.jpg') },
    { largeImage: at('large', 'b.jpg'), mediumImage: at('medium', 'b.jpg'), smallImage: at('small', 'b.jpg') },
  ],
  [
    'so does the first one',
    { largeImage: null },
    { mediumImage: at('medium', 'b.jpg') },
    { largeImage: at('large', 'b.jpg'), mediumImage: at('medium', 'b.jpg') },
  ],
  [
    'without a picture no copy is left',
    { largeImage: at('large', 'a.jpg') },
    { mediumImage: null },
    { largeImage: null, mediumImage: null },
  ],
  [
    'a recording is heard, whoever asks for pictures alone',
    { largeImage: null, audioFile: sound },
    { smallImage: null, thumbnailImage: null },
    { largeImage: null, smallImage: null, thumbnailImage: null, audioFile: sound },
  ],
  [
    'a film keeps its still',
    { thumbnailImage: still, mediumImage: null },
    { largeImage: null, videoFile: 'film' },
    { thumbnailImage: still, mediumImage: null, largeImage: null, videoFile: 'film' },
  ],
])('%s', (_, before, now, merged) => expect(mergeCopies(before, now)).toEqual(merged));
