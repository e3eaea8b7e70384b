import { FW } from '../../framework/FW';
import type { CmdEquip, CmdHeroEquipInfo } from '../../netProto/messages';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { showEquip } from '../../script/view/goods/taps';
import type { ViewAt } from '../../uikit';
import { bestPieces } from './bestPieces';

type View = ViewAt<'ui://hero/组件_英雄_主页'>;
type Worn = CmdEquip | CmdHeroEquipInfo;

/** Places on a hero, and what lies behind each while it is free. */
const PLACES = [
  [1, 'img_yszb_zhuangbeikuang01.png'],
  [2, 'img_yszb_zhuangbeikuang03.png'],
  [3, 'img_yszb_zhuangbeikuang04.png'],
  [4, 'img_yszb_zhuangbeikuang02.png'],
  [5, 'img_yszb_zhuangbeikuang05.png'],
] as const;

/** Glows whatever else he wears. */
const KEEPSAKE = 5;
const FORGE = 'duanzaochang';

type State = '无' | '锁' | '加' | '装备';

/** What the hero of a page wears, around his picture. */
export class Equipment {
  /** Pieces of special make that count for the suite of another player's hero. */
  private actCount = 0;

  constructor(
    private readonly view: View,
    private readonly heroId: number,
    /** Whose hero he is, unless he is the player's own. */
    private readonly playerId: bigint | undefined,
    private readonly changed: () => void,
  ) {
    view.tmc('装备').selectedPage = 'no';
    for (const [type, picture] of PLACES) {
      const place = view.tm(`组件_装备${type}`);
      place.tm('装载器_背景').url = RefGame.urlOf(picture);
      place.text = Game.RefMgr.RefHeroEquipType.getData(type)?.name ?? '';
      place.tm('组件_通用_物品').notShowTips = true;
    }
    view.tm('按钮_装备_穿戴').setClick(this, this.wearBest);
    view.tm('按钮_装备_卸下').setClick(this, this.takeOff);
  }

  /** Nothing is shown of a hero who isn't there. */
  show(pieces: readonly Worn[] | undefined): void {
    const { playerId, view } = this;
    const { ModelItem } = Game.ModelMgr;
    const isOwn = playerId === undefined;
    view.tmc('穿戴').isOn = !!(isOwn && pieces);
    view.tmc('装备').isOn = !!(pieces && (isOwn || pieces.length));
    if (!pieces) return;
    view.tm('按钮_装备_卸下').greyed = !pieces.length;
    const suite = ModelItem.getDataActHeroEquipExSkill(pieces as readonly CmdEquip[]);
    this.actCount = suite?.actCount ?? 0;
    for (const [type] of PLACES)
      this.showPlace(
        type,
        pieces.find((piece) => rowOf(piece)?.type === type),
        !!suite,
      );
  }

  private showPlace(type: (typeof PLACES)[number][0], piece: Worn | undefined, isSuite: boolean): void {
    const place = this.view.tm(`组件_装备${type}`);
    const state = piece ? '装备' : this.stateOf(type);
    place.tmc('状态').selectedPage = state;
    place.setClick(this, this.tapped, [type, state, piece]);
    const glows = piece && (type === KEEPSAKE || isSuite);
    place.tm('装载器_特效').url = glows ? `ui://effect_heroEquipKuang${rowOf(piece)!.quality}/组件_特效` : '';
    if (!piece) return;
    place.tm('组件_通用_物品').updateHeroEquip(piece);
    place.tm('组件_通用_物品').tmc('名字').selectedPage = '否';
  }

  /** Of a free place. */
  private stateOf(type: number): State {
    if (this.playerId !== undefined) return '无';
    if (!hasForge()) return '锁';
    return Game.ModelMgr.ModelItem.isHaveHeroEquipItemNoUseByType(type) ? '加' : '无';
  }

  private async tapped(type: number, state: State, piece: Worn | undefined): Promise<void> {
    const { actCount, playerId, view } = this;
    const place = view.tm(`组件_装备${type}` as '组件_装备1');
    if (!piece) await this.fill(type, state);
    else if (playerId !== undefined) await showEquip(place, { ...piece, playerId, __custom_actCount: actCount });
    else await (await Game.CtrlMgr.getCtrlHeroEquip())?.showPanelHeroEquipAttribute(place, { data: piece });
  }

  /** Leads to what a free place lacks. */
  private async fill(type: number, state: State): Promise<void> {
    const { heroId, playerId } = this;
    if (playerId !== undefined) return;
    if (state === '锁') await Game.CtrlMgr.CtrlCondition.onClickGotoKey(FORGE);
    else if (state === '无') await (await Game.CtrlMgr.getCtrlHeroEquip())?.showPanelHeroEquipZhizuo({ type });
    else await (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(ITEM_TYPE.HERO_EQUIP, undefined, { heroId, type });
  }

  // ---- All at once ----

  /** Without a forge nothing can be worn. */
  private canChange(): boolean {
    if (hasForge()) return true;
    const needed = Game.RefMgr.RefBaseBuildingTypeKey.getData(FORGE)?.condition;
    if (Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(needed, true)) void Game.CtrlMgr.CtrlCondition.onClickGotoKey(FORGE);
    return false;
  }

  private async wearBest(): Promise<void> {
    if (!this.canChange()) return;
    const { heroId } = this;
    const { ModelHero, ModelItem } = Game.ModelMgr;
    const worn = ModelHero.getHeroEquipByHeroId(heroId);
    const pieces = ModelItem.getTlCmdEquip().filter((piece) => !piece.heroId || piece.heroId === heroId);
    if (worn.length >= pieces.length) return Game.showTip(FW.G_W('无装备可穿戴'));
    const suite = ModelItem.getDataActHeroEquipExSkill(worn)?.suite;
    const chosen = bestPieces(pieces, suite);
    // A fresh piece of a higher kind may be weaker than what he wears: only the skill of a suite makes up for that
    const hasSkill = ModelItem.getSuiteHeroEquipExSkill(chosen) > 0;
    const kept = hasSkill ? chosen : bestPieces(pieces.filter(isNoLoss(worn)), suite);
    const best = kept.filter((piece) => piece.heroId !== heroId);
    if (!best.length) return Game.showTip(FW.G_W('无更高级装备可替换'));
    await this.wear(best);
  }

  private async wear(pieces: readonly CmdEquip[]): Promise<void> {
    const isDone = await Game.ModelMgr.ModelHero.doUpHeroEquipNew(this.heroId, idsOf(pieces));
    if (isDone) this.tell(FW.G_W('成功装备'), 'chuandaizhuangbei');
  }

  private async takeOff(): Promise<void> {
    if (!this.canChange()) return;
    const { ModelHero } = Game.ModelMgr;
    const worn = ModelHero.getHeroEquipByHeroId(this.heroId);
    if (!worn.length) return Game.showTip(FW.G_W('英雄未穿戴装备'));
    if (await ModelHero.doDownHeroEquipNew(this.heroId, idsOf(worn))) this.tell(FW.G_W('成功卸下'), 'xiexiazhuangbei');
  }

  private tell(words: string, sound: string): void {
    Game.showTip(words);
    Game.CtrlMgr.CtrlMusic.playSound(sound);
    this.changed();
  }
}

const rowOf = ({ refId }: Worn) => Game.RefMgr.RefHeroEquip.getData(refId, false);
const idsOf = (pieces: readonly CmdEquip[]): number[] => pieces.map(({ id }) => id);
const hasForge = (): boolean => !!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingOKByKey(FORGE);

/** Whether a piece is at least as strong as the one that it would replace. */
const isNoLoss =
  (worn: readonly CmdEquip[]) =>
  (piece: CmdEquip): boolean =>
    worn.every((other) => rowOf(other)?.type !== rowOf(piece)?.type || piece.fightPower >= other.fightPower);
