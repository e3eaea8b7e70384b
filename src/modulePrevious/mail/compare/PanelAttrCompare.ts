/*
 * Draws two players of one battle report next to each other: heads, heroes, soldiers' parts,
 * counter technologies and bonuses. `init` stores the pair in `sides`, and the update methods and
 * list renderers read it from there. What the players have comes from the report, while names,
 * icons and levels of things are looked up in the game's tables. A bonus row leads on to the panel
 * that explains its sources.
 */
import type { CmdMailBattlePlayer, CmdSimpleHeroInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { noEffect, totalOf } from '../../../script/ref/battleBonuses';
import type { BaseCityEffect } from '../../../script/ref/rows/effects';
import type { Tech } from '../../../script/ref/rows/technology';
import type { ViewGoodsItem } from '../../../script/view/goods/ViewGoodsItem';
import type { ViewPlayerHead } from '../../../script/view/ViewPlayerHead';
import type { ViewAt } from '../../../uikit';
import { SUBJECTS } from './heroes';

/**
 * The order is fixed throughout: index 0 fills the player's own places and the first value, index
 * 1 those of the other.
 */
type Sides = readonly [own: CmdMailBattlePlayer, other: CmdMailBattlePlayer];

/** Types of soldiers. */
const TYPES = [1, 2, 3] as const;

/** `type` of technologies that help against a branch of soldiers. */
const COUNTERS = 2;

/** Names of the two heroes on each side. */
const HEROES = [
  ['组件_我方英雄0', '组件_我方英雄1'],
  ['组件_对方英雄0', '组件_对方英雄1'],
] as const;

/**
 * A technology from the tables joined with the level that one player has in the report.
 */
interface Researched extends Tech {
  readonly level: number;
}

/** Sets two players side by side who were in the same battle. */
export class PanelAttrCompare extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelAttrCompare';

  private sides!: Sides;

  getPoolUrl() {
    return 'ui://attrCompare/组件_属性对比_主界面' as const;
  }

  init(sides: Sides): void {
    // Has to come first, since everything below reads `this.sides`.
    this.sides = sides;
    this.updatePlayerInfo();
    this.updateHeroInfo();
    this.updateSoldierCompoment();
    this.updateTechKezhi();
    // The rows are chosen by the table and not by the players, so a bonus that neither of them has
    // is still listed.
    const bonuses = Game.RefMgr.RefBaseCityEffect.getTlRef().flatMap(({ data }) => (data.battleShow ? [data] : []));
    this.content.tm('组件_战斗增益对比').initVirtualList(this, this.renderBonus)(bonuses);
    this.content.scrollPane!.scrollTop();
  }

  private get content() {
    return this.com.tm('组件_属性对比内容');
  }

  private updatePlayerInfo(): void {
    const [own, other] = this.sides;
    const info = this.content.tm('组件_双方信息');
    showHead(info.tm('组件_通用_进攻方头像'), own);
    showHead(info.tm('组件_通用_防守方头像'), other);
    info.tm('文本_进攻方名字').text = own.cmdBasePlayer.name;
    info.tm('文本_防守方名字').text = other.cmdBasePlayer.name;
  }

  // ---- Heroes ----

  private updateHeroInfo(): void {
    // Three subjects, two sides and two heroes make twelve slots. Heroes are matched by their
    // position in the report, and any after the second are not drawn.
    for (const { block, drawOf, places } of SUBJECTS)
      for (const [i, player] of this.sides.entries())
        for (const [k, name] of HEROES[i]!.entries()) {
          const slot = this.content.tm(block, name);
          const hero = player.tlCmdSimpleHeroInfo[k];
          // Set before the loop moves on, so a slot without a hero is switched off and shows
          // nothing from an earlier pair.
          slot.tmc('显示英雄').isOn = !!hero;
          if (!hero) continue;
          slot.tm('组件_英雄_头像').updateByRefId(hero.refId, hero.level, starsOf(hero));
          // Called once for a hero, so the lookups inside happen once and the returned function
          // just fills cells by index.
          const draw = drawOf(hero, player);
          // The array holds nothing but its length. It makes the list draw a cell for places
          // without content too: a hero with 2 skills still gets 5 cells, 3 of them cleared if his
          // book is among the 2.
          slot.tm('list').initVirtualList(this, (index: number, cell: ViewGoodsItem) => draw(cell, index))(
            Array.from({ length: places }),
          );
        }
  }

  // ---- What soldiers have ----

  private updateSoldierCompoment(): void {
    const block = this.content.tm('组件_士兵装备对比');
    // A type stays if either side has parts for it. Both columns thus keep the same rows, and one
    // of them may be empty.
    const types = TYPES.filter((type) => this.sides.some((player) => partsOf(player, type).length));
    block.tmc('有').isOn = !!types.length;
    block.tm('list').initVirtualList(this, this.renderParts)(types);
  }

  private renderParts(_index: number, item: ViewAt<'ui://attrCompare/组件_属性对比_部件'>, type: number): void {
    const icon = Game.RefMgr.RefSoldierType.getData(type)?.typeIcon;
    item.tm('icon').icon = RefGame.urlOf(icon);
    item.tm('装备_我方').initVirtualList(this, this.renderPart)(partsOf(this.sides[0], type));
    item.tm('装备_对方').initVirtualList(this, this.renderPart)(partsOf(this.sides[1], type));
  }

  private renderPart(_index: number, cell: ViewGoodsItem, refId: number): void {
    cell.updateByRefId(refId);
    cell.setLevel(Game.RefMgr.RefSoldierCompoment.getData(refId)?.level);
  }

  /**
   * Both columns follow the order of the sorted table, whatever order the report has. A technology
   * missing from a player's report is left out of his column, so the two may differ in length.
   */
  private updateTechKezhi(): void {
    const block = this.content.tm('组件_兵种克制对比');
    const counters = Game.ModelMgr.ModelTech.getRefSortList(COUNTERS);
    const [own, other] = this.sides.map(({ tlCmdTechInfo: known }) =>
      counters.flatMap((tech): Researched[] => {
        const level = known.find(({ refId }) => refId === tech.id)?.level;
        // Tests for undefined and not for falsehood: a technology reported at level 0 stays in the
        // list, and `renderTech` draws it without a number.
        return level === undefined ? [] : [{ ...tech, level }];
      }),
    );
    block.tmc('有').isOn = !!(own?.length || other?.length);
    block.tm('我方克制').initVirtualList(this, this.renderTech)(own);
    block.tm('对方克制').initVirtualList(this, this.renderTech)(other);
  }

  private renderTech(_index: number, cell: ViewGoodsItem, { icon, id, level, name }: Researched): void {
    cell.draw({ icon, level: level || undefined });
    cell.setClick(this, () => {
      const { desc } = Game.RefMgr.RefTechLevel.getData({ id, level }, false) ?? {};
      // Level 0, or a level without a row in the table, has nothing to tell, so the click does
      // nothing.
      if (!level || desc === undefined) return;
      const { x, y } = cell.localToGlobal();
      void Game.CtrlMgr.CtrlTip.showPanelNotItemInfo({ x, y, name, icon, desc, level });
    });
  }

  // ---- Bonuses ----

  private renderBonus(_index: number, item: ViewAt<'ui://attrCompare/组件_属性对比_增益'>, ref: BaseCityEffect): void {
    // A player without this bonus gets an empty effect in its place. Both values therefore exist,
    // which the assertions below rely on.
    const [own, other] = this.sides.map(
      ({ tlCmdBaseCityEffect: effects }) => effects.find(({ effectId }) => effectId === ref.id) ?? noEffect(ref.id),
    );
    item.tm('文本_描述').text = ref.desc;
    item.tm('文本_数值1').text = totalOf(ref, own!);
    item.tm('文本_数值2').text = totalOf(ref, other!);
    item.tm('按钮_通用_问号').setClick(this, () => {
      // Passes on the very effects that were drawn here, in the same order, so the sources belong
      // to the totals in this row.
      void Game.CtrlMgr.CtrlMail!.showPanelAttrEffectSource({ tlCmdBaseCityEffect: [own!, other!], ref });
    });
  }
}

/** What soldiers of a type carry. */
const partsOf = ({ tlCmdSoldierCompomentSite: sites }: CmdMailBattlePlayer, type: number): number[] =>
  sites.flatMap(({ id, refId }) => (refId && Game.RefMgr.RefSoldierCompomentSite.getData(id)?.type === type ? [refId] : []));

/**
 * Stars depend on quality and star row together. Without a matching row the result is undefined,
 * and the head is drawn with that.
 */
const starsOf = ({ quality, starRefId: id }: CmdSimpleHeroInfo): number | undefined =>
  Game.RefMgr.RefHeroStarConsume.getData({ id, quality }, false)?.starNumber;

function showHead(head: ViewPlayerHead, { cmdBasePlayer: { gender, img } }: CmdMailBattlePlayer): void {
  head.updateHead(img, gender, false);
}
