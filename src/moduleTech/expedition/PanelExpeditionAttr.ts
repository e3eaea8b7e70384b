/*
 * Lists what makes one side of a fight strong: its leading heroes, the parts of its soldiers, its
 * counter techs and its city bonuses. `init` keeps the line-up and fills one list for each, hiding
 * the last three sections when there is nothing to tell. The line-up has to be stored before the
 * lists are filled, because the grouping of parts and the renderers of counters and bonuses look
 * things up in it.
 */
import type {
  CmdExpeditionBattlePlayer,
  CmdHeroSkill,
  CmdSimpleHeroInfo,
  CmdSoldierCompomentSite,
} from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { noEffect, totalOf } from '../../script/ref/battleBonuses';
import type { BaseCityEffect } from '../../script/ref/rows/effects';
import type { Tech } from '../../script/ref/rows/technology';
import type { ViewAt } from '../../uikit';

/** Who can lead an army, and what each of them can know. */
const LEADERS = 2;
const SKILLS = 5;
const TALENTS = 4;
/** Parts that soldiers of a type carry at most. */
const PARTS = 10;
/**
 * Text rather than numbers, since the type also names the page chosen in `renderParts`.
 */
const TYPES = ['1', '2', '3'] as const;
const COUNTERS = 2;

/** What is known of a side. Without `tlCmdBaseCityEffect` nothing is told of its bonuses. */
export type LineUp = Omit<CmdExpeditionBattlePlayer, 'tlCmdBaseCityEffect' | 'tlCmdExpeditionBattlePlayerFormation'> &
  Partial<Pick<CmdExpeditionBattlePlayer, 'tlCmdBaseCityEffect'>>;

interface Parts {
  readonly type: (typeof TYPES)[number];
  readonly parts: readonly Pick<CmdSoldierCompomentSite, 'refId'>[];
}

/** All that makes one side of a fight strong. */
export class PanelExpeditionAttr extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionAttr';

  private lineUp!: LineUp;

  getPoolUrl() {
    return 'ui://expedition/组件_战斗信息_主界面' as const;
  }

  init(lineUp: LineUp): void {
    this.lineUp = lineUp;
    const { tlCmdBaseCityEffect, tlCmdSimpleHeroInfo, tlCmdTechInfo } = lineUp;
    const content = this.com.tm('组件_内容');
    content.tm('list_英雄').initVirtualList(this, this.renderHero)(tlCmdSimpleHeroInfo.slice(0, LEADERS));

    const parts = this.partsByType();
    content.tmc('部件').isOn = parts.length > 0;
    content.tm('list_部件').initVirtualList(this, this.renderParts)(parts);

    // Filters the sorted table by what the side has, so the order is that of the table and not of
    // the record.
    const counters = Game.ModelMgr.ModelTech.getRefSortList(COUNTERS).filter(({ id }) =>
      tlCmdTechInfo.some(({ refId }) => refId === id),
    );
    content.tmc('克制').isOn = counters.length > 0;
    content.tm('list_克制').initVirtualList(this, this.renderCounter)(counters);

    const bonuses = Game.RefMgr.RefBaseCityEffect.getTlRef().flatMap(({ data }) => (data.battleShow ? data : []));
    // Missing bonuses hide the section. An empty list keeps it, with each bonus shown at its
    // `noEffect` total.
    content.tmc('增益').isOn = !!tlCmdBaseCityEffect;
    content.tm('list_增益').initVirtualList(this, this.renderBonus)(tlCmdBaseCityEffect ? bonuses : []);
    content.scrollPane?.scrollTop();
  }

  // ---- Heroes ----

  private renderHero(_index: number, item: ViewAt<'ui://expedition/组件_战斗信息_英雄'>, hero: CmdSimpleHeroInfo): void {
    const { level, refId, tlCmdHeroTalent } = hero;
    const star = Game.ModelMgr.ModelHero.getRefHeroStarConsumeByCmdHero(hero)?.starNumber;
    item.tm('组件_通用_英雄').updateByRefId(refId, level, star);
    item.tm('list_技能').initVirtualList(this, (_place, cell, { itemRefId }: CmdHeroSkill) => cell.updateByRefId(itemRefId))(
      skillsOf(hero).slice(0, SKILLS),
    );
    item
      .tm('list_天赋')
      .initVirtualList(this, (_place, cell, talent: (typeof tlCmdHeroTalent)[number]) => cell.updateHeroTalent(talent, refId))(
      tlCmdHeroTalent.slice(0, TALENTS),
    );
  }

  // ---- Soldiers ----

  private partsByType(): Parts[] {
    const { RefSoldierCompoment, RefSoldierCompomentSite } = Game.RefMgr;
    // A part with a site id takes its type from that site. One without, such as the parts of a
    // checkpoint's foes, which come with id 0, takes it from the part itself.
    const typeOf = ({ id, refId }: CmdSoldierCompomentSite): number | undefined =>
      id ? RefSoldierCompomentSite.getData(id)?.type : RefSoldierCompoment.getData(refId)?.soldierType;
    const worn = this.lineUp.tlCmdSoldierCompomentSite.filter(({ refId }) => refId);
    // Groups follow the order of TYPES, are cut to PARTS and left out when empty. Twelve parts of
    // type 1 and one of type 3 give two groups, of ten and of one.
    return TYPES.map((type) => ({ type, parts: worn.filter((site) => `${typeOf(site)}` === type).slice(0, PARTS) })).filter(
      ({ parts }) => parts.length,
    );
  }

  private renderParts(_index: number, item: ViewAt<'ui://expedition/组件_战斗信息_部件'>, { parts, type }: Parts): void {
    item.tmc('类型').selectedPage = type;
    const list = item.tm('list');
    list.initVirtualList(this, (_place, cell, { refId }: Parts['parts'][number]) => cell.updateByRefId(refId))(parts);
  }

  private renderCounter(_index: number, item: ViewAt<'ui://expedition/组件_远征行动_部件_项'>, { icon, id, name }: Tech): void {
    const { level = 0 } = this.lineUp.tlCmdTechInfo.find(({ refId }) => refId === id) ?? {};
    const cell = item.tm('组件_通用_物品');
    // Spreading a level of 0 adds no property, so the icon is then drawn without a level. The
    // click below does nothing in that case either.
    cell.draw({ icon, ...(level && { level }) });
    item.tm('文本_名字').text = name;
    const desc = Game.RefMgr.RefTechLevel.getData({ id, level }, false)?.desc ?? '';
    cell.setClick(this, () => {
      const { x, y } = cell.localToGlobal();
      if (level) void Game.CtrlMgr.CtrlTip.showPanelNotItemInfo({ x, y, name, desc, icon, level });
    });
  }

  private renderBonus(_index: number, item: ViewAt<'ui://expedition/组件_战斗信息_增益'>, bonus: BaseCityEffect): void {
    // A bonus that the side lacks still has its row, with a total worked out from `noEffect`.
    const effect = this.lineUp.tlCmdBaseCityEffect?.find(({ effectId }) => effectId === bonus.id);
    item.tm('文本_描述').text = bonus.desc;
    item.tm('文本_数值').text = totalOf(bonus, effect ?? noEffect(bonus.id));
  }
}

/** His own book comes first where the record leaves it out. */
function skillsOf({ refId, tlCmdHeroSkill }: CmdSimpleHeroInfo): readonly CmdHeroSkill[] {
  const book = Game.RefMgr.RefHero.getData(refId)?.book ?? 0;
  const isKnown = !book || tlCmdHeroSkill.some(({ itemRefId }) => itemRefId === book);
  // Being first, the added book survives the cut in `renderHero`: with five recorded skills the
  // book and the first four are shown. The record itself is not changed.
  return isKnown ? tlCmdHeroSkill : [{ site: 0, itemRefId: book }, ...tlCmdHeroSkill];
}
