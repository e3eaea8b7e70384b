import type { CmdBattleHero, CmdBattlePlayer } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import { RefGame } from '../../../../script/ref/RefGame';
import { heroRef } from '../../../../script/view/heroes/HeroCell';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../../../script/view/faces/soldierLook';
import type { ViewAt } from '../../../../uikit';

const ATTACK = {
  head: '组件_头像_攻击',
  name: '文本_攻击方名字',
  soldier: '组件_出手士兵_攻击',
  heroes: ['组件_英雄_攻击1', '组件_英雄_攻击2'],
  banner: '组件_英雄_提示_攻击',
} as const;

const DEFENCE = {
  head: '组件_头像_防守',
  name: '文本_防守方名字',
  soldier: '组件_出手士兵_防守',
  heroes: ['组件_英雄_防守1', '组件_英雄_防守2'],
  banner: '组件_英雄_提示_防守',
} as const;

/** Of a soldier between the players, beside his size on the field. */
const SIZE = 0.5;
const BOSS_SIZE = 0.3;

export type Hud = ViewAt<'ui://battle/组件_战场_UI'>;

/** A hero's skill as its banner tells of it: the picture of its name, or the name itself. */
interface Skill {
  readonly icon?: string | undefined;
  readonly title?: string | undefined;
  readonly name?: string | undefined;
}

/** What is told of one side: who fights there, with whom, and who acts now. */
export class HudSide {
  private readonly names;
  private readonly places = new Map<number, number>();
  private soldierRefId = 0;
  private playerId: bigint | undefined;
  /** Of all who fight on this side in the wave. */
  private heroes: readonly CmdBattleHero[] = [];

  constructor(
    private readonly hud: Hud,
    private readonly isAttack: boolean,
  ) {
    this.names = isAttack ? ATTACK : DEFENCE;
    hud.tm(this.names.head).visible = false;
    hud.tm(this.names.name).text = '';
    this.showHeroes([]);
  }

  showPlayer({ cmdBasePlayer: { gender, headFrameRefId, id, img, name } }: CmdBattlePlayer): void {
    if (id === this.playerId) return;
    this.playerId = id;
    const head = this.hud.tm(this.names.head);
    head.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    head.tmc('skill_effect').selectedPage = '0';
    head.visible = true;
    this.hud.tm(this.names.name).text = name;
    this.showOwnHeroes();
  }

  /** Whoever acts. */
  showSoldier(refId: number): void {
    if (refId === this.soldierRefId) return;
    this.soldierRefId = refId;
    const side = this.isAttack ? SoldierType.attack : SoldierType.def;
    const soldier = this.hud.tm(this.names.soldier);
    soldier.setScale(Game.ModelMgr.ModelSoldier.isSoldierBoss(refId) ? BOSS_SIZE : SIZE);
    soldier.updateAniByRefId(refId, side, SoldierActionType.move, SoldierShowType.battle);
  }

  /** Those of a wave: each player is shown with his own. */
  showHeroes(heroes: readonly CmdBattleHero[]): void {
    this.heroes = heroes;
    this.showOwnHeroes();
    this.hud.tm(this.names.banner).visible = false;
  }

  /** There is room for two. */
  private showOwnHeroes(): void {
    const heroes = this.heroes.filter(({ playerId }) => playerId === this.playerId);
    this.places.clear();
    for (const [i, { id }] of heroes.entries()) this.places.set(id, i + 1);
    for (const [i, name] of this.names.heroes.entries()) {
      const slot = this.hud.tm(name);
      slot.visible = i < heroes.length;
      if (heroes[i]) showHero(slot.tm('组件_通用_英雄'), heroes[i]);
    }
  }

  /** Tells of the skill of a hero, or of somebody without one. */
  tellSkill({ icon = '', title = '', name = '' }: Skill, heroId?: number): void {
    const banner = this.hud.tm(this.names.banner);
    banner.tm('icon').url = icon;
    banner.tm('title').url = title;
    banner.tm('文本_名字').text = title ? '' : name;
    if (heroId) banner.tmc('heroIdx').selectedPage = this.places.get(heroId) === 2 ? '2' : '1';
    banner.visible = true;
    banner.getTransition('t0').play(() => (banner.visible = false));
  }

  /** The player's head shines. */
  flash(): void {
    const head = this.hud.tm(this.names.head);
    head.tmc('skill_effect').selectedPage = '1';
    head.tm('com_effect').getTransition('t0').play();
  }
}

type HeroCell = ViewAt<'ui://common/组件_通用_英雄'>;

function showHero(cell: HeroCell, { heroRefId, level, star }: CmdBattleHero): void {
  const quality = Game.RefMgr.RefHero.getData(heroRefId)?.quality ?? 0;
  cell.notShowTips = true;
  cell.updateByRefId(heroRefId, level, Game.RefMgr.RefHeroStarConsume.getData({ id: star, quality }, false)?.starNumber);
}

/** What a hero's own skill is called. */
export function skillOf(heroRefId: number): Skill {
  const hero = heroRef(heroRefId);
  const skill = hero?.skillRefId ? Game.RefMgr.RefSkill.getData(hero.skillRefId, false) : undefined;
  return { icon: hero?.battleicon, title: RefGame.urlOf(skill?.nameUrl), name: skill?.name };
}
