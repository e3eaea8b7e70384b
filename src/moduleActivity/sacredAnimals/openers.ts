import { opens } from '../../framework/gsm/opens';
import { PanelSacredAnimalDrawReward } from './PanelSacredAnimalDrawReward';

export const openers = {
  /** What a line of the animal board has brought. */
  showPanelSacredAnimalDrawReward: opens(PanelSacredAnimalDrawReward),
};

type SacredAnimals = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends SacredAnimals {}
}
