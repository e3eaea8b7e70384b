import { opens } from '../../../../framework/gsm/opens';
import { PanelPlayerChangeZone } from '../zones/PanelPlayerChangeZone';
import { PanelPlayerChangeZoneSure } from '../zones/PanelPlayerChangeZoneSure';
import { PanelPlayerRegisterZone } from '../zones/PanelPlayerRegisterZone';

/** Where the player is at home. */
export const openers = {
  /** Asks a player without a city on the map where it is to stand, and opens the map there. Then it tells. */
  showPanelPlayerRegisterZone: opens(PanelPlayerRegisterZone, (callback?: (isThere: boolean) => unknown) => ({ callback })),

  showPanelPlayerChangeZone: opens(PanelPlayerChangeZone, (zoneId: number, changeZoneIdTimes: number) => ({
    zoneId,
    changeZoneIdTimes,
  })),

  showPanelPlayerChangeZoneSure: opens(PanelPlayerChangeZoneSure),
};

type Zones = typeof openers;

declare module '../CtrlPlayer' {
  interface CtrlPlayer extends Zones {}
}
