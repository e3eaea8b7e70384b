import { opens } from '../../../../framework/gsm/opens';
import { PanelAgeIconFly } from '../films/PanelAgeIconFly';
import { PanelDance } from '../films/PanelDance';
import { PanelGoodsFly } from '../films/PanelGoodsFly';
import { PanelGuideAni } from '../films/PanelGuideAni';
import { PanelHurtDragon } from '../films/PanelHurtDragon';
import { PanelTaskTimeChangeAni } from '../films/PanelTaskTimeChangeAni';
import { PanelWarning } from '../films/PanelWarning';

const openGoodsFly = opens(PanelGoodsFly);

/** What moves, and tells without many words. */
export const openers = {
  loadGuideStartSound: () => PanelGuideAni.preloadSound(),
  loadGuideStartAniBg: () => PanelGuideAni.preload(),
  showPanelGuideAni: opens(PanelGuideAni),
  showPanelDance: opens(PanelDance),
  showPanelWarning: opens(PanelWarning),

  /** To a button of the menu. */
  async showPanelGoodsFly(key: string, refId: number): Promise<PanelGoodsFly | undefined> {
    const panel = await openGoodsFly();
    panel?.flyToCom(key, refId);
    return panel;
  },
  showPanelAgeIconFly: opens(PanelAgeIconFly),
  /** Of the era that the player has come to. */
  showPanelTaskTimeChangeAni: opens(PanelTaskTimeChangeAni),

  /** By the id of its building. */
  showPanelHurtDragon: opens(PanelHurtDragon),
};

type Films = typeof openers;

declare module '../CtrlGuide' {
  interface CtrlGuide extends Films {}
}
