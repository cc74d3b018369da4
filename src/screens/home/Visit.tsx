import { useAppUpdateFunction } from './useAppUpdateFunction.ts';
import { useFetchNarevoStar } from './useFetchNarevoStar.ts';
import { useLeavingApp } from '../../app/useLeavingApp.ts';

/** What a visit begins with: a look for a newer app and for the person's stars. */
export default function Visit() {
  useAppUpdateFunction();
  useFetchNarevoStar();
  useLeavingApp();
  return null;
}
