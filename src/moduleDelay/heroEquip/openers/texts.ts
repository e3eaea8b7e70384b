import { lines } from '../lines';
import { lists } from '../lists';

/** What pieces do, for whoever shows some. */
export const openers = { ...lines, ...lists };

type Texts = typeof openers;

declare module '../CtrlHeroEquip' {
  interface CtrlHeroEquip extends Texts {}
}
