/*
 * Shows the current map with its checkpoints and plays the unlocking of those reached since the
 * last visit. `show` loads a view for the map, hides its spots, ties each checkpoint to one of
 * them and then scrolls to where the player last was. The view comes from a pool and is held by
 * the panel until `release` hands it back.
 */
import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { ExpeditionCheckpoint } from '../../script/ref/rows/contests';
import type { ViewAt } from '../../uikit';
import { chapterName, placeName } from './names';
import { lookAt, showState, unlock } from './unlocking';
import type { Place } from './unlocking';

type Item = ViewAt<'ui://expedition/组件_远征行动_关卡项'>;

/** Places that the view of a map may have, and how many of them come with each stretch of the way. */
const MOST = 50;
const STRETCH = 5;
/** Views for maps without one of their own. */
const LANDS = 3;

type Land = ViewAt<'ui://expeditionMap1/组件_关卡'>;

/** The checkpoints of the map where the player is. */
export class PanelExpeditionChapter extends PanelFullBase {
  static override readonly __cname: string = 'PanelExpeditionChapter';

  private map: Land | undefined;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_关卡_界面' as const;
  }

  init(): void {
    this.com.tm('按钮_世界').setClick(this, this.showWorld);
    void this.show();
  }

  override release(): void {
    if (this.map) FW.PackageMgr.returnToPool2(this.map);
    this.map = undefined;
    super.release();
  }

  /** The one of a checkpoint, for whoever points at it. */
  getGuideCom({ index }: { readonly index: number }): Item | undefined {
    return this.map?.getChild(`组件_地图项${index}`) as Item | undefined;
  }

  private async showWorld(): Promise<void> {
    await Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionMap();
    await this.closePanel();
  }

  private async show(): Promise<void> {
    const { ModelExpedition } = Game.ModelMgr;
    // After the last checkpoint its map stays
    const here = ModelExpedition.getDataMap();
    if (!here) return;
    this.com.tm('文本_名字').text = placeName(here);
    const { RefExpeditionArea, RefExpeditionCheckpointByArea } = Game.RefMgr;
    const address = await addressOf(here.area, RefExpeditionArea.getData(here.area)?.mapUrl);
    const map = (await FW.PackageMgr.getOrCreateCom(address)) as Land | undefined;
    if (!map) return this.error('找不到UI');
    // The panel may have closed during the loading. Its `release` found no map then, so the view
    // has to go back to the pool here.
    if (this.destroyed) return FW.PackageMgr.returnToPool2(map);
    this.map = map;
    const stage = this.com.tm('组件_地图');
    map.setSize(stage.width, stage.height);
    stage.addChild(map);
    const checkpoints = RefExpeditionCheckpointByArea.get(here.area, false)?.map(({ data }) => data) ?? [];
    // The 1 covers a map without checkpoints, for which Math.max alone would give -Infinity.
    const most = Math.min(MOST, Math.max(1, ...checkpoints.map(({ level }) => level)));
    // Each page covers five checkpoints: with 12 of them, ceil(12 / 5) - 1 selects index 2, the
    // third page.
    map.tmc('路段').selectedIndex = Math.ceil(most / STRETCH) - 1;
    for (let index = 1; index <= MOST; index++) {
      const item = this.getGuideCom({ index });
      // Spots start out hidden, and `place` shows again those that have a checkpoint.
      if (item) item.visible = false;
    }
    const places = checkpoints.flatMap((checkpoint) => this.place(checkpoint));
    const isDone = ModelExpedition.isAllPass();
    // Once all is passed, both values are Infinity: every checkpoint counts as behind the player,
    // and no unlocking is played.
    const current = isDone ? Infinity : here.level;
    const last = isDone ? Infinity : (ModelExpedition.getLstChapterIndex() ?? current);
    // Has to come after `last` is read, because it overwrites the index seen on the previous
    // visit.
    ModelExpedition.setLstChapterIndex(ModelExpedition.getCurChapterIndex());
    for (const place of places) showState(place, last);
    const pane = map.scrollPane;
    const seen = places.findLast(({ number }) => number <= last);
    if (!pane || !seen) return;
    pane.bounce = false;
    lookAt(pane, seen);
    if (last < current) await unlock(this, pane, places, last, current);
  }

  private place(checkpoint: ExpeditionCheckpoint): Place[] {
    const item = this.getGuideCom({ index: checkpoint.level });
    // A checkpoint for which the view has no spot is left out.
    if (!item) return [];
    item.visible = true;
    item.setClick(this, this.enter, [checkpoint]);
    item.tmc('额外').isOn = !!checkpoint.extraReward?.length;
    const inner = item.tm('组件_地图项');
    inner.tm('牌', '文本_名字').text = chapterName(checkpoint);
    return [{ number: checkpoint.level, item: inner, spot: item }];
  }

  /** Unless the expedition has moved on meanwhile. */
  private enter(ref: ExpeditionCheckpoint): void {
    if (Game.ModelMgr.ModelExpedition.getDataMap()?.area === ref.area)
      void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionChapterInfo({ ref, openChapter: true });
  }
}

/** Of the map's view, if there is such a one. */
async function addressOf(area: number, mapUrl: string | undefined): Promise<string> {
  const address = mapUrl || `ui://expedition/组件_远征行动_关卡${area}`;
  const [, , folder = '', name = ''] = address.split('/');
  const isThere = !!(await FW.PackageMgr.addUIPackage(folder))?.getItemByName(name);
  // Maps without a view of their own take the shared ones in turn: area 3 gets number 3, and area
  // 4 gets (3 % 3) + 1 = 1 again.
  return isThere ? address : `ui://expeditionMap${((area - 1) % LANDS) + 1}/组件_关卡`;
}
