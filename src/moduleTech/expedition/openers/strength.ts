/*
 * Wraps the panels for buffs, heroes and training as openers, and adds them to the type of
 * `CtrlExpedition`.
 */
import { opens } from '../../../framework/gsm/opens';
import { PanelExpeditionBuff } from '../PanelExpeditionBuff';
import { PanelExpeditionHero } from '../PanelExpeditionHero';
import { PanelExpeditionQianghua } from '../PanelExpeditionQianghua';

/** How an expedition becomes better. */
export const openers = {
  showPanelExpeditionBuff: opens(PanelExpeditionBuff),
  showPanelExpeditionHero: opens(PanelExpeditionHero),
  showPanelExpeditionQianghua: opens(PanelExpeditionQianghua),
};

/**
 * Derived from the object, so a new entry there reaches the controller's type by itself.
 */
type Strength = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Strength {}
}
