/*
 * Draws one floor of the tower from the stored CmdTower and plays what happens when the player
 * takes a block. A tap goes through onClickBlock to the info window, whose button calls take; the
 * server's answer reaches apply, which stores the changed tower, builds a new Floor, redraws the
 * items and lets the climber fly. Once a floor is done, climbOn asks for the next one. While
 * isPlaying is set, taps and updateView do nothing, so whatever sets it must clear it again at its
 * end.
 */
import { clock } from '../../engine';
import type { StageEvent } from '../../engine';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdTower, CmdTowerBlock } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';
import { Climber } from './Climber';
import { BlockState, BlockStatus, Floor, TowerBlockType } from './Floor';
import type { Block } from './Floor';
import { looksOf, START } from './platforms';
import { lookOf } from './PanelTowerBlockInfo';
import { endOfClimb } from './period';

type Item = ViewAt<'ui://tower/组件_通天塔_格'>;

const PAGES = {
  [BlockState.far]: '没到',
  [BlockState.open]: '可以打',
  [BlockState.here]: '停这里',
  [BlockState.won]: '打赢',
  [BlockState.gone]: '消失',
} as const;

const KINDS = { [TowerBlockType.guai]: '怪', [TowerBlockType.box]: 'box', [TowerBlockType.buff]: 'buff' } as const;

const PARTS = ['bg', '灯', '左梯', '右梯', '左梯上', '右梯上', '箭头'] as const;

/** One floor of the tower: the player climbs from block to block, and passes by all others. */
export class PanelTower extends PanelFullBase {
  static override readonly __cname: string = 'PanelTower';

  /**
   * Replaced as a whole by updateView and apply and not changed in place, which lets apply compare
   * the old floor with the new one.
   */
  private floor!: Floor;
  private climber!: Climber;
  /** Something moves, and nothing may be drawn anew. */
  private isPlaying = false;
  /**
   * Counts the relives already used, not those left.
   */
  private reliveTimes = 0;
  /** In the last chest, until the player has seen it. */
  private found: readonly Goods[] | undefined;
  /** Those of a block stay the same for the whole climb. */
  private readonly known = new Map<number, Answer<'CmdTowerBlockInfoReqMsg'>>();

  getPoolUrl() {
    return 'ui://tower/组件_通天塔' as const;
  }

  /**
   * The climber and the row renderer must exist before updateView, which fills the list and then
   * has the climber placed.
   */
  init(): void {
    const { com } = this;
    const { CtrlTip, CtrlTower } = Game.CtrlMgr;
    com.tm('按钮_增益').setClick(this, this.showBlessings);
    com.tm('按钮_商店').setClick(CtrlTower!, CtrlTower!.showPanelTowerShop);
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['tongtianta']);
    this.play(false);
    this.climber = new Climber(com.tm('组件_层'));
    this.list.itemRenderer = (row, item) => this.renderRow(row, item);
    this.updateView();
    countdown(this, {
      until: endOfClimb,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: this.closePanel,
    });
  }

  /**
   * Ends what could still run on a closed panel: the climber's tween and the deferred
   * placeClimber.
   */
  override release(): void {
    this.showFound();
    this.climber.stop();
    clock.clearAll(this);
    this.list.itemRenderer = undefined;
    this.list.numItems = 0;
    super.release();
  }

  /**
   * Does nothing while a fight or a flight is being played, as apply or climbOn draws the outcome
   * itself. A finished floor with another above it leads on at once, without a tap.
   */
  override becomeTop(opened: boolean): void {
    if (opened || this.isPlaying) return;
    if (this.floor.isDone && this.floor.hasNext) void this.climbOn();
    else this.updateView();
  }

  private get list() {
    return this.com.tm('组件_层', 'list');
  }

  private play(isPlaying: boolean): void {
    this.isPlaying = isPlaying;
    this.com.tmc('表现中').isOn = isPlaying;
  }

  // ---- The floor ----

  private updateView(): void {
    if (this.isPlaying) return;
    const { com } = this;
    const tower = Game.ModelMgr.ModelTower.getCmdTower();
    // Runs on the queue of the panels, which would wait for itself
    if (!tower?.tlCmdTowerBlock.length) return void this.closePanel();
    this.floor = new Floor(tower);
    this.loadTitle(tower.floor);
    // If the scenery had 5 pages, floor 1 would give index 0, floor 5 index 4 and floor 6 again (6
    // - 1) % 5 = 0.
    const scenery = com.tmc('层');
    // Higher towers begin again with the first one
    scenery.selectedIndex = (tower.floor - 1) % scenery.pages.length;
    com.tmc('下一层').selectedPage = '否';
    com.tm('文本_难度').text = Game.RefMgr.RefTowerDegreeDesc.getData(tower.degree)?.name ?? '';
    this.showRelives(tower.reliveTimes);
    // Room above, the sections and the start
    this.list.numItems = this.floor.sections.length + 2;
    // The list grows to the height of its rows, since it is the surrounding floor that scrolls
    // with the climber.
    this.list.resizeToFit();
    // Put off until the items have been laid out, because the climber's place is summed up from
    // their positions.
    clock.defer(this, this.placeClimber);
  }

  private showRelives(used: number): void {
    this.reliveTimes = used;
    this.com.tm('文本_次数').text = this.mostRelives - used;
  }

  /**
   * Without the setting this is 0, and relive then refuses from the start.
   */
  private get mostRelives(): number {
    return Game.RefMgr.RefTowerConfig.setting('reliveTimes') ?? 0;
  }

  /** Blocks of a row of the list; the start is no block. */
  private blocksIn(row: number): readonly (Block | undefined)[] {
    // With 4 sections the list has 6 rows: row 0 is the empty room, rows 1 to 4 are sections[0] to
    // sections[3] from the highest down, and row 5 finds no section and yields [undefined], the
    // start.
    if (!row) return [];
    return this.floor.sections[row - 1] ?? [undefined];
  }

  private renderRow(row: number, item: ViewAt<'ui://tower/组件_通天塔_行'>): void {
    const list = item.tm('list');
    const blocks = this.blocksIn(row);
    list.itemRenderer = (index, view) => this.renderBlock(view, blocks[index]);
    list.numItems = blocks.length;
  }

  private renderBlock(item: Item, block: Block | undefined, vanishes = false): void {
    // The start has no block and counts as won, so its platform looks like one already climbed.
    const state = block ? this.floor.stateOf(block) : BlockState.won;
    this.showPlatform(item, block);
    item.tm('内容', '组件_小关_平台').tmc('状态').selectedPage = PAGES[state];
    item.tmc('状态').selectedPage = block ? PAGES[state] : '消失';
    // A platform is hidden if its block was gone before this draw. One that is just being passed
    // by stays on, so that t0 can still play on it.
    item.tmc('平台').isOn = !(state === BlockState.gone && !vanishes);
    item.tmc('复活').isOn = block?.cmd.status === BlockStatus.fail;
    item.tmc('特效').isOn = state === BlockState.open;
    if (state === BlockState.open) item.tm('组件_通天塔_特效').getTransition('t1').play();
    item.getTransition(vanishes && state === BlockState.gone ? 't0' : 't1').play();
    // Relies on the order of BlockState: far is 0 and open is 1, so what waits on a block shows
    // until it is reached or passed by. onClickBlock compares in the same way.
    if (block && state <= BlockState.open) this.showContent(item, block);
    else item.tm('组件_通用_建筑_世界').resetItem();
    // Set anew at each draw, because a new Floor has new Block objects and stateOf finds the
    // current one by identity. A handler that kept an old block would get a wrong state.
    item.setClick(this, this.onClickBlock, [block, item]);
    if (block) item.tm('按钮_复活').setClick(this, this.relive, [block]);
  }

  private showContent(item: Item, { cmd, refTowerType }: Block): void {
    const { bigType, icon, npcType } = refTowerType;
    const { worldType } = Game.RefMgr.RefTowerSoldierType.getData(cmd.soldierType, false) ?? {};
    item.tmc('类型').selectedPage = KINDS[bigType as TowerBlockType];
    // A block whose soldier type has a world type shows that building, large if npcType is above
    // 1; others show the icon of their tower type.
    item.tmc('大怪').isOn = !!(worldType && npcType > 1);
    if (worldType) item.tm('组件_通用_建筑_世界').updateByRefId(worldType);
    else item.tm('icon').url = RefGame.urlOf(icon);
  }

  /** A way that leads to a block that was passed by is gone with it. */
  private showPlatform(item: Item, block: Block | undefined): void {
    const platform = item.tm('内容', '组件_小关_平台');
    const looks = block ? looksOf(block.index) : START;
    const ways = (['左梯上', '右梯上'] as const).filter((way) => looks[way]);
    // The ways present pair with the entries of next in order, left before right. If the looks
    // have just 右梯上, it is ways[0] and leads to next[0].
    const gone = ways.filter((_, i) => {
      const next = this.floor.blockOf(block?.refTowerBlock.next[i] ?? 0);
      return next && this.floor.stateOf(next) === BlockState.gone;
    });
    // Parts that the looks leave out get a page too, so none keeps that of an earlier draw.
    for (const part of PARTS) platform.tmc(part).selectedPage = gone.includes(part as '左梯上') ? '无' : (looks[part] ?? '无');
  }

  /**
   * Without a block this finds the start, in the last row. A given block must belong to the
   * current floor, since rows and columns are searched by identity.
   */
  private itemOf(block: Block | undefined): Item | undefined {
    const row = block ? 1 + this.floor.sections.findIndex((blocks) => blocks.includes(block)) : this.list.numItems - 1;
    const list = (this.list.itemAt(row) as ViewAt<'ui://tower/组件_通天塔_行'> | undefined)?.tm('list');
    return list?.itemAt(this.blocksIn(row).indexOf(block)) as Item | undefined;
  }

  /** Draws all blocks again; those that have just been passed by vanish. */
  private redraw(passed: readonly Block[] = []): void {
    // Draws into the items that are there and leaves the list alone, so their positions hold for
    // the flight that may follow.
    for (const block of this.floor.blocks) {
      const item = this.itemOf(block);
      if (item)
        this.renderBlock(
          item,
          block,
          passed.some(({ refTowerBlock }) => refTowerBlock === block.refTowerBlock),
        );
    }
  }

  // ---- The climber ----

  private placeClimber(): void {
    this.climber.standOn(this.itemOf(this.floor.current)!);
  }

  /** To the next floor. If the server doesn't tell of it, the next tap asks again. */
  private async climbOn(): Promise<void> {
    this.play(true);
    await this.climber.leave();
    const answer = await Game.AppNetwork.send('CmdTowerInfoReqMsg', {}, this);
    if (this.isDestroyed()) return;
    // Unlocks first, since updateView returns at once while something plays. Without an answer the
    // model still holds the finished floor, which is drawn again with the climber back on its last
    // block.
    this.play(false);
    if (answer) Game.ModelMgr.ModelTower.setCmdTower(answer.cmdTower);
    this.updateView();
  }

  // ---- Blocks ----

  private async onClickBlock(block: Block | undefined, item: Item): Promise<void> {
    if (this.isPlaying) return;
    // Comes before the check for a block, so that on a finished floor a tap on the start leads on
    // as well.
    if (this.floor.isDone && this.floor.hasNext) return this.climbOn();
    if (!block) return;
    const state = this.floor.stateOf(block);
    const { bigType } = block.refTowerType;
    // Blocks that are reached, won or gone don't react. Of those still out of reach, boxes and
    // buffs can be looked at, without the button, but monsters can't.
    if (state > BlockState.open || (state === BlockState.far && bigType === TowerBlockType.guai)) return;
    const cmdBlock = bigType === TowerBlockType.buff ? undefined : await this.infoOf(block);
    if (!cmdBlock && bigType !== TowerBlockType.buff) return;
    // The corners of the item on the stage, which tell the window what it belongs to.
    const [from, to] = [item.localToGlobal(0, 0), item.localToGlobal(item.width, item.height)];
    await Game.CtrlMgr.CtrlTower!.showPanelTowerBlockInfo({
      info: block,
      cmdBlock,
      minX: from.x,
      minY: from.y,
      maxX: to.x,
      maxY: to.y,
      showBtn: state === BlockState.open,
      callback: () => this.take(block),
    });
  }

  private async infoOf({ refTowerBlock: { id } }: Block): Promise<Answer<'CmdTowerBlockInfoReqMsg'> | undefined> {
    // A failed request is not remembered, so the next tap asks again.
    const answer = this.known.get(id) ?? (await Game.AppNetwork.send('CmdTowerBlockInfoReqMsg', { blockRefId: id }, this));
    if (answer) this.known.set(id, answer);
    else this.error('出错了。。。');
    return answer;
  }

  /**
   * Runs when the button of the info window is pressed. Monsters go on to a fight, whose answer is
   * handled there; boxes and buffs are settled by one request.
   */
  private async take(block: Block): Promise<void> {
    if (this.floor.isDead) return Game.showTip(FW.G_W('已阵亡，需要复活后才能继续战斗'));
    const blockRefId = block.refTowerBlock.id;
    if (block.refTowerType.bigType === TowerBlockType.guai) return this.fight(block);
    const answer = await Game.AppNetwork.send('CmdTowerSelectReqMsg', { blockRefId }, this);
    if (answer) await this.apply(answer.cmdTowerBlock, answer.cmdGoodsList?.tlCmdGoods);
  }

  private async fight(block: Block): Promise<void> {
    const { AppNetwork } = Game;
    const blockRefId = block.refTowerBlock.id;
    // The power is already known, because onClickBlock asks for a monster's info before its window
    // can open.
    const rival = { ...lookOf(block), fightPower: this.known.get(blockRefId)?.fightPower };
    const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
    await CtrlBattle?.showPanelContest({
      options: { isNoShowPanelLife: true, rival },
      ask: (cmdHeroFormation) => AppNetwork.send('CmdTowerSoldierInfoReqMsg', { blockRefId, cmdHeroFormation }, this),
      fight: async (cmdFormation) => {
        const answer = await AppNetwork.send('CmdTowerSelectReqMsg', { blockRefId, cmdFormation }, this);
        if (!answer) return;
        // Locked before the battle covers the tower, so that becomeTop doesn't draw when it ends.
        // The lock holds until apply lifts it.
        this.play(true);
        // The server has decided the fight before it is played; the battle merely shows the
        // result.
        const win = answer.cmdTowerBlock.status === BlockStatus.suc;
        await CtrlBattle.playDecidedFight({ ...answer, win }, { battleType: 'tower' });
        if (!this.isDestroyed()) await this.apply(answer.cmdTowerBlock);
      },
    });
  }

  // ---- What the server says of them ----

  /** The player has taken a block, fallen there or risen again. */
  private async apply(changed: CmdTowerBlock, goods?: readonly Goods[]): Promise<void> {
    const { floor: former } = this;
    const tower = withBlock(Game.ModelMgr.ModelTower.getCmdTower()!, changed);
    Game.ModelMgr.ModelTower.setCmdTower(tower);
    this.floor = new Floor(tower);
    const { floor } = this;
    // After anything but a success nobody moves: the blocks are drawn in their new state and the
    // lock is lifted.
    if (changed.status !== BlockStatus.suc || floor.current === undefined) {
      this.redraw();
      return this.play(false);
    }
    this.play(true);
    // Both floors list the same blocks in the same order, so an index means the same block in
    // each. If blocks 1 and 2 share section 1 and the player takes 1 from the start, 2 turns from
    // open to gone and vanishes now, while blocks gone earlier are left out.
    const passed = floor.blocks.filter(
      (block, i) => floor.stateOf(block) === BlockState.gone && former.stateOf(former.blocks[i]!) !== BlockState.gone,
    );
    this.redraw(passed);
    // Kept in a field during the flight, so that release can still show the reward if the panel
    // closes meanwhile.
    this.found = goods;
    const effect = this.itemOf(floor.current)!;
    effect.tmc('特效').selectedPage = '是';
    const isMonster = floor.current.refTowerType.bigType === TowerBlockType.guai;
    effect
      .tm('组件_通天塔_特效')
      .getTransition(isMonster ? 't2' : 't0')
      .play();
    await this.climber.flyTo(effect);
    if (this.isDestroyed()) return;
    // Unlocked before the reward appears; climbOn sets the lock again itself if there is a next
    // floor.
    this.play(false);
    this.showFound();
    if (!floor.isDone) return;
    Game.showTip(FW.G_W('恭喜通关{0}', Game.RefMgr.RefTowerFloor.getData(tower.floor)?.name ?? ''));
    if (floor.hasNext) await this.climbOn();
  }

  /** Also to whoever has left the tower on the way to it. */
  private showFound(): void {
    const { found } = this;
    // Cleared before it is shown, so that a later release doesn't show the same reward twice.
    this.found = undefined;
    if (found?.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(found);
  }

  private async relive({ refTowerBlock }: Block, event: StageEvent): Promise<void> {
    // The block lies below
    event.stop();
    if (!this.floor.isDead || this.isPlaying) return;
    if (this.reliveTimes >= this.mostRelives) return Game.showTip(FW.G_W('复活次数已用完'));
    const answer = await Game.AppNetwork.send('CmdTowerReliveReqMsg', { blockRefId: refTowerBlock.id }, this);
    if (!answer) return;
    const { ModelTower } = Game.ModelMgr;
    // Stored before apply, which starts from the tower in the model and so keeps the new count
    // along with the changed block.
    ModelTower.setCmdTower({ ...ModelTower.getCmdTower()!, reliveTimes: answer.reliveTimes });
    this.showRelives(answer.reliveTimes);
    await this.apply(answer.cmdTowerBlock);
  }

  private async showBlessings(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTowerBuffReqMsg', {}, this);
    const bonuses = answer?.tlCmdSoldierAttributeValue;
    if (bonuses?.length) await Game.CtrlMgr.CtrlTower!.showPanelTowerBuff(bonuses);
    else if (answer) Game.showTip(FW.G_W('当前没任何增益'));
  }
}

/**
 * Returns a copy and leaves the old tower as it was. If no blockRefId matches, the blocks stay the
 * same.
 */
const withBlock = (tower: CmdTower, changed: CmdTowerBlock): CmdTower => ({
  ...tower,
  tlCmdTowerBlock: tower.tlCmdTowerBlock.map((block) => (block.blockRefId === changed.blockRefId ? changed : block)),
});
