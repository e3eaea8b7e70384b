import { isWholeAddress, loader } from '../../engine';
import type { Loader } from '../../uikit';
import { RefGame } from '../ref/RefGame';

const wanted = new WeakMap<Loader, string>();

/** Shows a player's picture. One that doesn't come from the game may never arrive: until it does he has the usual face. */
export async function showPortrait(face: Loader, image: string | undefined): Promise<void> {
  const address = RefGame.headUrlParse(image);
  wanted.set(face, address);
  const isThere = !isWholeAddress(address) || !!loader.texture(address);
  const shown = isThere ? address : RefGame.headUrlParse('');
  face.url = shown;
  if (isThere) return;
  await loader.load(address, 'image');
  // Gone or filled anew meanwhile
  if (wanted.get(face) === address && face.url === shown && loader.texture(address)) face.url = address;
}
