/*
 * Binds the fixed buttons to what they open, their locks and their badges, all from the table
 * `WAYS`. The constructor sets the taps, listens to the red dots named in `hears` and draws the
 * first state. Afterwards a red dot redraws the badge of its own button, while `update` redraws
 * locks and badges together and has to be called when a function may have opened.
 */
import type { Component } from '../../../../uikit';
import { stopListening } from '../../../../framework/event/listening';
import { Game } from '../../../Game';
import { MAIL_TYPE } from '../../CtrlUtil';
import { RedDotType } from '../../redDot/RedDotType';
import { counted, showBadge, told, waiting } from '../badges';
import type { Waiting } from '../badges';

interface Way extends Partial<Waiting> {
  tap(): unknown;
  /** Always without it. Until then a lock stands in place of the sign. */
  isOpen?(): boolean;
}

const isLeagueOpen = (): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('league');
const areHeroesOpen = (): boolean => Game.ModelMgr.ModelHero.checkHeroOpen();

/** The first page on which something waits, or the last one that was read. */
function mailPage(): MAIL_TYPE {
  // The order decides when several pages have something: with 1 battle mail and 2 of the alliance,
  // the battle page opens.
  if (waiting(RedDotType.RDMailSystem)) return MAIL_TYPE.MAIL_SYSTEM;
  if (waiting(RedDotType.RDMailBattle)) return MAIL_TYPE.MAIL_BATTLE;
  if (waiting(RedDotType.RDMailAlliance)) return MAIL_TYPE.MAIL_FAMILY;
  return Game.ModelMgr.ModelMail.currentPage;
}

const WAYS = {
  btn_lianmeng: {
    isOpen: isLeagueOpen,
    // A player for whom the check fails gets no panel, and the league's controller isn't even
    // loaded.
    tap: async () => Game.ModelMgr.ModelLeague.checkIsEnterLeague() && (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeague(),
    ...counted(RedDotType.RDLeague),
  },
  btn_youjian: {
    tap: async () => (await Game.CtrlMgr.getCtrlMail())?.showPanelMail(mailPage()),
    ...counted(RedDotType.RDMailAll),
  },
  btn_beibao: { tap: async () => (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(), ...told(RedDotType.RDBag) },
  btn_paihangbang: { tap: async () => (await Game.CtrlMgr.getCtrlRank())?.showPanelRank() },
  btn_yingxiong: {
    isOpen: areHeroesOpen,
    tap: async () => (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroList(),
    ...told(RedDotType.RDHeroAll),
  },
} satisfies Record<string, Way>;

export type WayName = keyof typeof WAYS;

/** The ways into the game's parts that always stand at the lower edge. */
export class Menu {
  constructor(private readonly buttonOf: (name: WayName) => Component) {
    for (const [name, way] of this.ways) {
      // The tap is bound whether or not the way is open, so a locked button still answers. What
      // happens then is up to the way.
      this.buttonOf(name).setClick(null, way.tap);
      for (const badge of way.hears ?? [])
        Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, () => this.showWaiting(name, way));
    }
    this.update();
  }

  destroy(): void {
    stopListening(this);
  }

  private get ways(): [WayName, Way][] {
    return Object.entries(WAYS) as [WayName, Way][];
  }

  /** Some open with the player's level. */
  update(): void {
    for (const [name, way] of this.ways) {
      this.buttonOf(name).getController('未开启')!.isOn = !isOpen(way);
      this.showWaiting(name, way);
    }
  }

  private showWaiting(name: WayName, way: Way): void {
    // A locked way shows no badge even if something waits behind it, and a way without `waits`,
    // such as `btn_paihangbang`, has none at all.
    showBadge(this.buttonOf(name), isOpen(way) && (way.waits?.() ?? false));
  }
}

const isOpen = (way: Way): boolean => way.isOpen?.() ?? true;
