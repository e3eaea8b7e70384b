import { clock } from '../engine';
import { only } from '../framework/base/only';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { Battle } from './battle/Battle';
import { tellHeroChange } from './heroAttributes';
import type { HeroMode } from './heroAttributes';
import type { Order } from './deployment/Troops';
import { SkillResources } from './SkillResources';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlBattle: CtrlBattle;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Shows battles, and prepares those that the player fights. */
export class CtrlBattle extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBattle';

  static get instance(): CtrlBattle {
    return only(CtrlBattle);
  }

  readonly skills = new SkillResources();
  /** Who stood where in the last fight for land. */
  lastFight: readonly Order[] = [];
  /** Tells testers more about rounds and armies. */
  showTestInfo = false;

  constructor() {
    super(openers);
  }

  onExitGame(): void {
    this.skills.clear();
    clock.clearAll(this);
    Battle.destroyBattle();
  }

  /** Tells how much stronger or weaker the player's choice of heroes has become. */
  showHeroAttrAddTips(now: readonly number[], before: readonly number[], mode?: HeroMode): Promise<void> {
    return tellHeroChange(this, now, before, mode);
  }

  setTestInfo(shown: boolean): void {
    this.showTestInfo = shown;
    const battle = Battle.instance;
    if (battle?.running && battle.nowCmdBattleRound) battle.ui.updateRound(battle.nowCmdBattleRound.roundIndex);
  }
}
