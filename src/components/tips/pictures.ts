import deleteEnStill from '../../assets/tips/delete-en-still.webp';
import deleteEn from '../../assets/tips/delete-en.webp';
import deleteFrStill from '../../assets/tips/delete-fr-still.webp';
import deleteFr from '../../assets/tips/delete-fr.webp';
import deleteHeStill from '../../assets/tips/delete-he-still.webp';
import deleteHe from '../../assets/tips/delete-he.webp';
import editEnStill from '../../assets/tips/edit-en-still.webp';
import editEn from '../../assets/tips/edit-en.webp';
import editFrStill from '../../assets/tips/edit-fr-still.webp';
import editFr from '../../assets/tips/edit-fr.webp';
import editHeStill from '../../assets/tips/edit-he-still.webp';
import editHe from '../../assets/tips/edit-he.webp';
import type { Picture } from '../../device/picture.ts';

/** Our own screens in use, as `scripts/film/tips.ts` films them. Languages without pictures of their own see English. */
const PICTURES = {
  en: { edit: [editEn, editEnStill], delete: [deleteEn, deleteEnStill] },
  fr: { edit: [editFr, editFrStill], delete: [deleteFr, deleteFrStill] },
  he: { edit: [editHe, editHeStill], delete: [deleteHe, deleteHeStill] },
} as const;

export function tipPicture(tip: 'edit' | 'delete', language: string, moves: boolean): Picture {
  const [moving, still] = (PICTURES[language as keyof typeof PICTURES] ?? PICTURES.en)[tip];
  return moves ? moving : still;
}
