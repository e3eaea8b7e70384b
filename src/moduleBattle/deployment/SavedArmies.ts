/*
 * Shows the slots for saved armies and passes the one picked to `army.apply()`. A click and keep()
 * both end in choose(), which marks the slot and applies its batch. Saving goes the other way: the
 * current army is handed to the war hall, and what that has saved comes in through keep().
 */
import { FW } from '../../framework/FW';
import type { CmdBaseSaveFormation, CmdFormationBatch } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

/** Level of the player from which he can use them. */
const SHOWN = 10;

interface Slot {
  readonly id: number;
  /** Of the player. */
  readonly level: number;
}

interface Army {
  apply(batch: CmdFormationBatch | undefined): unknown;
  current(): CmdFormationBatch | undefined;
}

/** Armies that the player has saved in his war hall. */
export class SavedArmies {
  private readonly batches: Map<number, CmdFormationBatch>;
  private chosen = 0;

  constructor(
    private readonly board: ViewAt<'ui://battle/组件_出征_布阵'>,
    saved: readonly CmdBaseSaveFormation[],
    private readonly army: Army,
  ) {
    // If an id occurs twice, the later army wins.
    this.batches = new Map(saved.map(({ cmdFormationBatch, id }) => [id, cmdFormationBatch]));
    board.tmc('阵容').isOn = levelOfPlayer() >= SHOWN;
    // The setting gives the level needed for each slot id. Keys of an object are strings, hence
    // Number().
    const slots = Object.entries(Game.RefMgr.RefGameConfig.setting('saveFormation') ?? {});
    const list = board.tm('组件_编队', 'list');
    list.initVirtualList(this, this.itemRenderer, this.onClick)(slots.map(([id, level]) => ({ id: Number(id), level })));
    board.tm('组件_编队', '按钮_确定').setClick(this, this.onClickSaveFormation);
  }

  /** The war hall has saved one: it is the chosen one now. */
  keep({ cmdFormationBatch, id }: CmdBaseSaveFormation): void {
    // Stored first, as choose() reads the map.
    this.batches.set(id, cmdFormationBatch);
    this.choose(id);
  }

  private itemRenderer(_index: number, item: ViewAt<'ui://battle/组件_出征_编队'>, { id, level }: Slot): void {
    item.tm('title').text = String(id);
    // The chosen slot shows as such whatever its level. For a player of level 12, a slot of level
    // 15 is locked and one of level 12 is open.
    item.tmc('状态').selectedPage = id === this.chosen ? '选中' : level <= levelOfPlayer() ? '未选中' : '未解锁';
  }

  private onClick(_item: object, _index: number, { id, level }: Slot): void {
    if (level > levelOfPlayer()) Game.showTip(FW.G_W('{0}级开放', level));
    else if (id !== this.chosen) this.choose(id);
  }

  private choose(id: number): void {
    // Set before the refresh, because itemRenderer() compares with it. A slot without an army
    // applies undefined.
    this.chosen = id;
    this.board.tm('组件_编队', 'list').refreshVirtualList();
    this.army.apply(this.batches.get(id));
  }

  /** The war hall lets the player choose where it goes. */
  private async onClickSaveFormation(): Promise<void> {
    if (!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey('zanzhengdating')) {
      Game.showTip(FW.G_W('请先建造战争大厅'));
      return;
    }
    const cmdFormationBatch = this.army.current();
    if (!cmdFormationBatch) return;
    const controller = await Game.CtrlMgr.getCtrlWarHall();
    if (this.board.destroyed) return;
    const cmdBaseSaveFormation = { id: this.chosen, cmdFormationBatch };
    await controller?.showPanelWarHall('TabFormation', { cmdBaseSaveFormation, needOpenSound: true });
  }
}

/**
 * Without a player the level is 0.
 */
const levelOfPlayer = (): number => Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;
