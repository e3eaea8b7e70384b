/*
 * Fills a floating card with what waits on a block: the look from lookOf, level, power and goods
 * from the server's answer, and the bonus from the tower type. Its button runs the callback given
 * by the opener and closes the window. lookOf also serves the tower panel, which describes the
 * rival of a fight with it.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { PanelFloatWindow } from '../../script/controller/common/floating/PanelFloatWindow';
import type { Target } from '../../script/controller/common/floating/placing';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import { blessing } from './blessing';
import { TowerBlockType } from './Floor';
import type { Block } from './Floor';

export interface BlockInfo extends Target {
  readonly info: Block;
  /** Nothing is asked about blessings. */
  readonly cmdBlock?: Answer<'CmdTowerBlockInfoReqMsg'> | undefined;
  /**
   * Off for blocks that can be looked at but not taken yet.
   */
  readonly showBtn: boolean;
  readonly callback: () => unknown;
}

/** Tells who or what waits on a block. */
export class PanelTowerBlockInfo extends PanelFloatWindow {
  static override readonly __cname: string = 'PanelTowerBlockInfo';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://tower/组件_通天塔_关卡信息' as const;
  }

  override init(target: BlockInfo): void {
    // Filled first, so that the base class starts with a finished card.
    this.fill(target);
    super.init(target);
  }

  private fill({ callback, cmdBlock, info, showBtn }: BlockInfo): void {
    const card = (this.com as ViewAt<'ui://tower/组件_通天塔_关卡信息'>).tm('组件_弹窗');
    const { CtrlCommon } = Game.CtrlMgr;
    // Just the first bonus is shown; a type without any leaves both description texts empty.
    const { bigType, buff: [bonus] = [], npcType } = info.refTowerType;
    const isMonster = bigType === TowerBlockType.guai;
    const goods = cmdBlock?.cmdGoodsList?.tlCmdGoods ?? [];
    const [attribute, amount] = bonus ? blessing(bonus.attribute, bonus.value) : ['', ''];
    const { icon, name } = lookOf(info);
    card.tmc('怪').isOn = isMonster;
    card.tmc('大怪').isOn = isMonster && npcType > 1;
    card.tmc('物品').isOn = !!goods.length;
    card.tmc('按钮').isOn = showBtn;
    card.tm('icon').url = RefGame.urlOf(icon);
    card.tm('文本_名字').text = name;
    card.tm('文本_等级').text = `Lv. ${cmdBlock?.level ?? 0}`;
    card.tm('文本_战力').text = BigNumberUtil.shotNumber(cmdBlock?.fightPower ?? 0);
    card.tm('文本_描述').text = attribute;
    // An empty amount stays empty instead of becoming a lone plus sign.
    card.tm('文本_描述值').text = amount && `+${amount}`;
    card.tm('文本_物品描述').text = bigType === TowerBlockType.box ? FW.G_W('挖掘后可获得神秘宝藏') : '';
    card.tm('list').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(goods);
    // Both buttons do the same, whichever of them the card shows.
    for (const button of ['按钮_攻击', '按钮_前往'] as const) card.tm(button).setClick(this, this.go, [callback]);
  }

  private async go(callback: () => unknown): Promise<void> {
    // Not awaited, as it may last through a whole flight or fight, and the window would stay open
    // until then.
    callback();
    await this.closePanel();
  }
}

/** A monster has those of the map. */
export function lookOf({ cmd, refTowerType }: Block): { readonly icon: string; readonly name: string } {
  const { RefTowerBigType, RefTowerSoldierType, RefWorldType } = Game.RefMgr;
  // Without a soldier type of the map there is no monster, and the icon comes from the tower type
  // and the name from its big type.
  const { worldType } = RefTowerSoldierType.getData(cmd.soldierType, false) ?? {};
  const monster = worldType ? RefWorldType.getData(worldType) : undefined;
  return monster
    ? { icon: monster.icon2 || monster.icon, name: monster.name }
    : { icon: refTowerType.icon, name: RefTowerBigType.getData(refTowerType.bigType)?.name ?? '' };
}
