/*
 * Gathers the openers of the talent panels, and passes on two loaders of talent rows unchanged. No
 * panel here comes with a function that packs arguments, so callers hand over the panel's own
 * parameter as it is.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelHeroTalent } from '../growth/PanelHeroTalent';
import { PanelHeroTalentNew } from '../growth/PanelHeroTalentNew';
import { PanelHeroTalentNew1 } from '../growth/PanelHeroTalentNew1';
import { PanelHeroTalentNew2 } from '../growth/PanelHeroTalentNew2';
import { PanelHeroTalentNew3 } from '../growth/PanelHeroTalentNew3';
import { PanelHeroTalentReplace } from '../growth/PanelHeroTalentReplace';
import { PanelHeroTalentSel } from '../growth/PanelHeroTalentSel';
import { loadTalentItem, loadTalentViewItem } from '../growth/talentRows';

/** Talents of heroes. Those that tell what has come of something complete once they are open. */
export const openers = {
  loadTalentItem,
  loadTalentViewItem,

  showPanelHeroTalent: opens(PanelHeroTalent),

  showPanelHeroTalentSel: opens(PanelHeroTalentSel),

  showPanelHeroTalentReplace: opens(PanelHeroTalentReplace),

  showPanelHeroTalentNew: opens(PanelHeroTalentNew),

  showPanelHeroTalentNew1: opens(PanelHeroTalentNew1),

  showPanelHeroTalentNew2: opens(PanelHeroTalentNew2),

  showPanelHeroTalentNew3: opens(PanelHeroTalentNew3),
};

/**
 * Follows the object above, so its entries and their types are declared once.
 */
type Talents = typeof openers;

/**
 * Tells the type checker alone that `CtrlHero` has these members; the object itself has to be
 * joined to it at run time.
 */
declare module '../CtrlHero' {
  interface CtrlHero extends Talents {}
}
