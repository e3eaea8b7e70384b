import { FW } from '../../framework/FW';
import { TabParam } from '../../framework/gsm/TabParam';
import type { TabClass } from '../../framework/gsm/TabParam';
import type { CmdHeroInfo } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { TabHeroAttribute } from '../growth/TabHeroAttribute';
import { TabHeroLevelUp } from '../growth/TabHeroLevelUp';
import { TabHeroSource } from '../growth/TabHeroSource';
import { TabHeroStarUp } from '../growth/TabHeroStarUp';
import { TabHeroTalent } from '../growth/TabHeroTalent';
import { TabHeroAttrSkill } from './TabHeroAttrSkill';

/** One of the player's heroes, or one whom he may still find. */
export interface OwnHero {
  readonly heroId: number;
  /** The tab that is shown first. */
  readonly tabName?: string | undefined;
  /** Without ways to other heroes. */
  readonly showOnly?: boolean | undefined;
  /** Those of one profession only follow. */
  readonly paramEx?: { readonly zhiye?: number } | undefined;
}

/** A hero to look at, as he is. */
export interface OtherHero {
  readonly cmdHeroInfo: CmdHeroInfo;
  readonly showOther: true;
  readonly fightPower: number;
  readonly playerId: bigint;
}

export type HeroShown = OwnHero | OtherHero;

type Page = readonly [tab: TabClass, words: string];

/** All about one hero, a tab for each theme. Each tab is given with what the page was opened. */
export class PanelHero extends PanelFullBase {
  static override readonly __cname: string = 'PanelHero';

  heroId = 0;
  private shown: HeroShown | undefined;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_主页' as const;
  }

  /** Another player's hero, or one who is shown like those. */
  get isOther(): boolean {
    return !!this.shown && 'showOther' in this.shown;
  }

  init(shown: HeroShown): void {
    this.shown = shown;
    this.heroId = 'showOther' in shown ? shown.cmdHeroInfo.refId : shown.heroId;
    Game.CtrlMgr.CtrlHero!.setPanelHeroId(this.heroId);
    const first = this.addTabs('tabName' in shown ? shown.tabName : undefined);
    this.showHero();
    void this.swithTo(first);
  }

  // ---- Tabs ----

  /** Tells which one to show first: the one that is asked for, if there is such a tab. */
  private addTabs(asked?: string): string {
    const pages = this.pages();
    this.com.tm('通用_弹窗_分页').tmc('显示分页').selectedPage = pages.length > 1 ? '是' : '否';
    this.addTabMgr(pages.map(([tab, words]) => new TabParam(tab, undefined, this.shown, undefined, words)));
    const names = pages.map(([tab]) => tab.__cname);
    return asked && names.includes(asked) ? asked : names[0]!;
  }

  private pages(): Page[] {
    const { ModelHero } = Game.ModelMgr;
    const hero = ModelHero.getCmdHero(this.heroId);
    if (!hero && !this.isOther) return [[TabHeroSource, '']];
    return [
      [TabHeroAttribute, FW.G_W('属性')],
      [TabHeroLevelUp, FW.G_W('等级')],
      !this.isOther && ModelHero.checkShowTalent(hero) ? [TabHeroTalent, FW.G_W('天赋')] : [TabHeroStarUp, FW.G_W('升星')],
      [TabHeroAttrSkill, FW.G_W('技能')],
    ];
  }

  override canSwitchTo(tabName: string): boolean {
    if (this.isOther) return tabName === TabHeroAttribute.__cname;
    return tabName !== TabHeroAttrSkill.__cname || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero_skill', true);
  }

  /** Makes the tabs anew, as after a change that brings another one, and shows one of them. */
  async updateViewTab(tabName: string): Promise<void> {
    await this.removeTabMgr();
    await this.swithTo(this.addTabs(tabName));
  }

  // ---- The hero ----

  private showHero(): void {
    const hero = Game.RefMgr.RefHero.getData(this.heroId)!;
    this.setTitle(hero.name);
    this.com.tm('组件_英雄_形象').updateByRefId(this.heroId);
  }
}
