/*
 * Shows the armies at a place on the map with their soldiers and what they collect, and sends
 * marches there or calls them back. `init` first shows an empty list, then `request` fetches the
 * armies and `updateView` shows them. Marching and recalling both end by closing the panel, so the
 * list isn't fetched again after them. The protected members are steps that a subclass can
 * replace, such as the look of the place or the button of a row.
 */
import { FW } from '../../../../framework/FW';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { CmdWorldDefendInfo, CmdWorldDefendInfoSoldier, CmdWorldPoint } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { isSelf } from '../../common/rows/players';
import { askUnlessTold } from '../../tip/askUnlessTold';
import { OpenArmy } from './OpenArmy';
import type { MarchParams } from '../marching';
import type { WorldItem } from '../WorldItem';

export interface GarrisonParams extends Pick<MarchParams, 'sendParamsEx'> {
  /** Of works, whose point has none. */
  readonly name?: string;
}

export interface Garrison {
  readonly worldItem: WorldItem;
  readonly params?: GarrisonParams | undefined;
}

export type GarrisonRow = ViewAt<'ui://majorCity/组件_要塞_驻军'>;

/** Tells who is stationed at a place on the map, and lets the player send help or call his own armies back. */
export class PanelDefendInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDefendInfo';

  protected worldItem!: WorldItem;
  protected params: GarrisonParams | undefined;
  protected tlCmdWorldDefendInfo: readonly CmdWorldDefendInfo[] = [];
  private readonly open = new OpenArmy();
  private showArmies!: ShowRows<CmdWorldDefendInfo>;

  getPoolUrl() {
    return 'ui://majorCity/组件_要塞_加入战斗' as const;
  }

  protected get point(): CmdWorldPoint {
    return this.worldItem.getCmdWorldPoint();
  }

  init({ params, worldItem }: Garrison): void {
    const { com } = this;
    this.worldItem = worldItem;
    this.params = params;
    const { minX: x, minY: y, name, worldType } = this.point;
    com.tmc('类型').selectedPage = this.getShowType();
    com.tm('按钮_增援').setClick(this, this.onClickGoHelp);
    com.tm('按钮_坐标').setClick(this, this.onClickPosition);
    const place = com.tm('组件_展台', '组件_通用_建筑_世界');
    place.updateByRefId(this.look);
    place.updateScale(this.look);
    // With `||` an empty name falls back to that of the type, too.
    com.tm('文本_目标名字').text = name || Game.RefMgr.RefWorldType.getData(worldType)!.name;
    com.tm('文本_坐标').fill({ x, y });
    // `updateView` hands the armies to the function kept here, so this has to be set before the
    // call below. Rows are told apart by the id of the march.
    this.showArmies = com
      .tm('列表')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ marchId }) => marchId);
    this.updateView();
    void this.request();
  }

  /** World type that is shown for the place. */
  protected get look(): number {
    return this.point.worldType;
  }

  protected getShowType(): '其他' | '要塞' | '跨服准备' {
    return '其他';
  }

  /**
   * The panel is pooled: armies left here would show at the next opening until the new answer
   * arrives.
   */
  override release(): void {
    this.open.close();
    this.tlCmdWorldDefendInfo = [];
  }

  protected async request(): Promise<void> {
    const { minX: x, minY: y } = this.point;
    const answer = await Game.AppNetwork.send('CmdWorldDefendInfoReqMsg', { x, y }, this);
    // Without an answer the list stays as it was.
    if (!answer) return;
    // Closed before the rows change, because afterwards the same row may belong to another army.
    this.open.close();
    this.tlCmdWorldDefendInfo = answer.tlCmdWorldDefendInfo;
    this.updateView();
    this.com.tm('列表').scrollToView(0);
  }

  protected updateView(): void {
    const { com, tlCmdWorldDefendInfo: armies } = this;
    // One army with 100 and 50 soldiers and another with 30 give 2 players and 180 soldiers.
    const soldiers = armies.flatMap((army) => army.tlCmdWorldDefendInfoSoldier);
    com.tmc('是否为空').isOn = !armies.length;
    com.tm('文本_玩家数量').fill({ num: armies.length });
    com.tm('文本_士兵数量').fill({ num: soldiers.reduce((sum, { number }) => sum + number, 0) });
    this.showArmies(armies);
  }

  // ---- Rows ----

  private renderItem(_index: number, row: GarrisonRow, army: CmdWorldDefendInfo): void {
    const { cmdBasePlayer, curCollect, fightPower, tlCmdWorldDefendInfoSoldier: soldiers, totalCollect } = army;
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, cmdBasePlayer);
    row.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    const bar = row.tm('进度条');
    // An army that collects nothing gets a full bar, 1 of 1, and no text; one that has 300 of 1200
    // gets a bar filled to a quarter.
    bar.max = Number(totalCollect) || 1;
    bar.value = totalCollect ? Number(curCollect) : 1;
    row.tm('文本_采集').text = totalCollect
      ? `${BigNumberUtil.shotNumber(curCollect)}/${BigNumberUtil.shotNumber(totalCollect)}`
      : '';
    // A row serves one army after another, so the transition of the other case may still be
    // running and has to stop first.
    row.getTransition(totalCollect ? 't1' : 't0').stop();
    row.getTransition(totalCollect ? 't0' : 't1').play(undefined, totalCollect ? -1 : 1);
    row.tm('列表_士兵').itemRenderer = (i, cell) => this.renderItemSoldier(cell, soldiers[i]!);
    row.tm('列表_士兵').numItems = soldiers.length;
    this.setItemBtn(row, army);
    this.open.reset(row);
    // `toggle` gets the number of soldier entries: with 4 the row unfolds to index 1, with 5 to
    // index 2.
    row.setClick(this.open, this.open.toggle, [row, soldiers.length]);
  }

  protected renderItemSoldier(
    cell: ViewAt<'ui://common/组件_通用_物品'>,
    { number, soldierRefId }: CmdWorldDefendInfoSoldier,
  ): void {
    cell.updateByRefId(soldierRefId, number);
    cell.notShowTips = true;
  }

  /** What the player may do with an army there. */
  protected setItemBtn(row: GarrisonRow, army: CmdWorldDefendInfo): void {
    // Armies of other players get no words, which hides the button.
    this.showStep(row, isSelf(army.cmdBasePlayer.id) ? FW.G_W('撤回') : undefined, () => this.onClickReturn(army));
  }

  protected showStep(row: GarrisonRow, words: string | undefined, step: () => unknown): void {
    row.tmc('撤回显示').isOn = !!words;
    if (!words) return;
    row.tm('按钮_撤回', 'title').text = words;
    row.tm('按钮_撤回').setClick(this, step);
  }

  // ---- Armies of the player ----

  protected onClickReturn(army: CmdWorldDefendInfo): void {
    // The player may answer when the panel is already going; then nothing is sent.
    void askUnlessTold('recall', FW.G_W('确定要撤回？'), () => !this.destroying && this.sendReturn(army));
  }

  protected sendReturn(army: CmdWorldDefendInfo): void {
    this.doSendReturn(army);
  }

  protected doSendReturn({ marchId: id }: CmdWorldDefendInfo): void {
    const { minX: midX, minY: midY } = this.point;
    void Game.AppNetwork.send('CmdMarchMidwayReturnReqMsg', { id, midX, midY });
    // The panel closes without waiting for the server's answer.
    void this.closePanel();
  }

  protected onClickGoHelp(): void {
    const question = FW.G_W('攻击要塞后，你的护盾效果将会消失，确定要发起攻击吗？');
    Game.CtrlMgr.CtrlWorld!.checkMyBarrierRelieveShowTip(this.point.worldType, this.doSendMarch, this, question);
  }

  protected async doSendMarch(): Promise<void> {
    await this.chooseArmy(this.params?.sendParamsEx);
    // Closing waits until `testCmdMarch` has settled.
    await this.closePanel();
  }

  protected async chooseArmy(sendParamsEx: GarrisonParams['sendParamsEx']): Promise<void> {
    const { minX, minY, worldType } = this.point;
    // Without `sendParamsEx` the whole argument stays undefined, instead of an object whose field
    // is undefined.
    const params = sendParamsEx && { sendParamsEx };
    await Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType, undefined, undefined, params);
  }

  protected onClickPosition(): void {
    const { minX, minY } = this.point;
    Game.CtrlMgr.CtrlWorld?.world?.cameraAtGridPos(minX, minY);
    void this.closePanel();
  }
}
