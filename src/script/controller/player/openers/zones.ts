import { opens } from '../../../../framework/gsm/opens';
import { PanelPlayerRegisterZone } from '../PanelPlayerRegisterZone';

/** Where the player is at home. */
export const openers = {
  /** Asks a player without a city on the map where it is to stand, and opens the map there. Then it tells. */
  showPanelPlayerRegisterZone: opens(PanelPlayerRegisterZone, (callback?: (isThere: boolean) => unknown) => ({ callback })),
};

type Zones = typeof openers;

declare module '../CtrlPlayer' {
  interface CtrlPlayer extends Zones {}
}
