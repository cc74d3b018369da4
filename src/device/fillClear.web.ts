import type { ImageRef } from 'expo-image-manipulator';

/** What is clear in a drawing becomes white, as on paper: a photo can't hold it, and black would swallow the lines. */
export function fillClear(picture: ImageRef): void {
  const { canvas } = picture as ImageRef & { canvas?: HTMLCanvasElement };
  const brush = canvas?.getContext('2d');
  if (!brush) return;
  brush.globalCompositeOperation = 'destination-over';
  brush.fillStyle = '#fff';
  brush.fillRect(0, 0, brush.canvas.width, brush.canvas.height);
}
