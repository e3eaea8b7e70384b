/*
 * Shows one checkpoint with its power, its rewards and the line-up waiting there, and leads on to
 * the choice of an army. It takes the checkpoint asked for, or else the player's current place,
 * and closes if there is neither. Foes from the tables are first brought into the hero form of the
 * network messages, which both the line-up list and the attribute panel are given.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdHeroTalent } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ExpeditionCheckpoint, ExpeditionFoe } from '../../script/ref/rows/contests';
import { chooseArmy } from './fighting';
import { renderFighter } from './lineUp';
import type { Fighter } from './lineUp';
import { chapterName } from './names';
import { pageOf, stateOf } from './unlocking';

export interface AskedCheckpoint {
  /** The one that comes next by default. */
  readonly ref?: ExpeditionCheckpoint;
  /** The map with its checkpoints is open, and comes back after a fight. */
  readonly openChapter?: boolean;
}

/** Who waits at a checkpoint, and what passing it brings. */
export class PanelExpeditionChapterInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionChapterInfo';

  /** Lessons may leave the army's places to the player. */
  private isShowOneSet = true;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_关卡信息' as const;
  }

  init({ openChapter = false, ref }: AskedCheckpoint = {}): void {
    const { com } = this;
    const { CtrlCommon, CtrlTip } = Game.CtrlMgr;
    const { ModelExpedition } = Game.ModelMgr;
    const checkpoint = ref ?? ModelExpedition.getDataMap();
    // Runs on the queue of the panels, which would wait for itself
    if (!checkpoint) return void this.closePanel();
    const { extraReward = [], passReward } = checkpoint;
    // Infinity puts every checkpoint behind the player once all are passed.
    const current = ModelExpedition.isAllPass() ? Infinity : ModelExpedition.getIndex(ModelExpedition.getDataMap());
    this.setTitle(FW.G_W('关卡{0}', chapterName(checkpoint)));
    com.tmc('状态').select(pageOf(stateOf(ModelExpedition.getIndex(checkpoint), current)));
    com.tmc('战力').isOn = !!checkpoint.enemyPower;
    com.tm('文本_战力').text = BigNumberUtil.shotNumber(checkpoint.enemyPower ?? 0);
    com.tmc('额外').isOn = extraReward.length > 0;
    com.tm('按钮_额外').setClick(this, () => void CtrlTip.showPanelGoodsReward(extraReward, FW.G_W('阶段奖励')));
    com.tm('list_奖励').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(passReward);
    com.tm('list_阵容').initVirtualList(this, renderFighter)([...checkpoint.heros.map(heroOf), ...soldiersAt(checkpoint)]);
    com.tm('按钮_属性').setClick(this, this.tell, [checkpoint]);
    com
      .tm('按钮_确定')
      .setClick(this, () => chooseArmy({ openChapter, isShowOneSet: this.isShowOneSet }, () => this.closePanel()));
  }

  /** For the tutorial. */
  checkGuideData({ isShowOneSet, type }: { readonly type?: string; readonly isShowOneSet?: boolean }): boolean {
    // Only an explicit false turns it off; a missing value counts as true.
    if (type === 'march') this.isShowOneSet = isShowOneSet !== false;
    return true;
  }

  /**
   * Leaves out `tlCmdBaseCityEffect`, so the attribute panel hides its section of bonuses.
   */
  private tell({ heros, soldierComponents = [], techIds = [] }: ExpeditionCheckpoint): void {
    void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionAttr({
      tlCmdSimpleHeroInfo: heros.map(heroOf),
      tlCmdSoldierCompomentSite: soldierComponents.map((refId) => ({ id: 0, refId })),
      tlCmdTechInfo: [...techIds],
    });
  }
}

/**
 * Two books get the sites 2 and 3. Zeros and the empty equipment list fill the fields that the
 * foe's row does not give.
 */
const heroOf = ({ bookIds, level, refId, star: starRefId, talentIds }: ExpeditionFoe) => ({
  refId,
  level,
  starRefId,
  quality: Game.RefMgr.RefHero.getData(refId)?.quality ?? 0,
  // The first place is for his own
  tlCmdHeroSkill: bookIds.map((itemRefId, i) => ({ site: i + 2, itemRefId })),
  tlCmdHeroTalent: talentIds.map((id): CmdHeroTalent => ({ refId: id, addValue: 0, refreshTimes: 0, refreshRefId: 0 })),
  tlCmdHeroEquipInfo: [],
});

/** Of the first wave. */
const soldiersAt = ({ army: [wave = []] }: ExpeditionCheckpoint): Fighter[] =>
  wave.flatMap((kinds) => {
    // Reads just the first entry of each object: { 7: 20 } gives the id "7" and the number 20. An
    // empty object leaves both undefined and adds no fighter.
    const [[id, num] = []] = Object.entries(kinds);
    const soldierRefId = Game.RefMgr.RefExpeditionArmy.getData(Number(id), false)?.soldierRefId;
    return soldierRefId && num ? { soldierRefId, num } : [];
  });
