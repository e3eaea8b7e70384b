import { PopUtil } from '../../../framework/utils/PopUtil';
import type { PopItem } from '../../../framework/utils/PopUtil';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { later } from '../../later';
import type { WorldZone } from '../../ref/rows/world';
import { askForAvatar, isAvatarMissing } from './avatar';

interface Founding {
  /** Told once the map shows the new city. */
  readonly callback?: ((isThere: boolean) => unknown) | undefined;
}

/** Where a city is founded when the server suggests nothing, and the zone that is named in place of unknown ones. */
const SUGGESTED = 7005;
const FIRST = 1001;
/** Zones along both sides of the world. */
const ZONES = 8;

/** Lets a player choose in which zone of the world his city will stand, and founds it there. */
export class PanelPlayerRegisterZone extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerRegisterZone';

  private zone = SUGGESTED;
  private isAvatarMissing = false;
  private callback: Founding['callback'];
  private showZones!: ShowRows<WorldZone>;
  private popItem: PopItem | undefined;

  getPoolUrl() {
    return 'ui://player/组件_角色_修改区域' as const;
  }

  override async initAsync(): Promise<void> {
    const { worldZoneId = 0 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    this.zone = worldZoneId || ((await Game.AppNetwork.send('CmdWorldBornZoneReqMsg', {}))?.worldZoneId ?? SUGGESTED);
    this.isAvatarMissing = await isAvatarMissing();
  }

  init({ callback }: Founding): void {
    const { com } = this;
    this.callback = callback;
    later.guide.stop();
    com.toCenterParent(this.container);
    this.showZones = com.tm('list').initVirtualList(this, this.showZone);
    com.tm('按钮_透明').setClick(this, () => this.open(com.tmc('显示下拉').selectedPage === '否'));
    com.tm('按钮_确定').setClick(this, this.found);
    this.popItem = PopUtil.getInstance().add([com.tm('list'), com.tm('按钮_透明')], this, () => this.open(false));
    this.open(false);
    this.showChoice();
  }

  override release(): void {
    if (this.popItem) PopUtil.getInstance().remove(this.popItem);
    this.com.visible = true;
  }

  // ---- The choice ----

  private open(isOpen: boolean): void {
    const { com } = this;
    com.tmc('显示下拉').isOn = isOpen;
    if (!isOpen) return;
    const zones = offered();
    this.showZones(zones);
    const index = zones.findIndex(({ id }) => id === this.zone);
    if (index > 0) com.tm('list').scrollToView(index, false, true);
  }

  private showZone(_index: number, row: ViewAt<'ui://player/组件_区域'>, { id, name }: WorldZone): void {
    row.tm('title').text = name.replace('(', '\n(');
    row.tmc('选中').isOn = id === this.zone;
    row.setClick(this, () => {
      this.zone = id;
      this.open(false);
      this.showChoice();
    });
  }

  private showChoice(): void {
    const { RefWorldZone } = Game.RefMgr;
    const { id, name } = RefWorldZone.getData(this.zone, false) ?? RefWorldZone.getData(FIRST)!;
    const map = this.com.tm('组件_地图');
    this.com.tm('文本_区域', 'title').text = name;
    // Ids have the row and the column
    map.tm('标记').setXY((((id % 1000) - 0.5) / ZONES) * map.width, ((Math.floor(id / 1000) - 0.5) / ZONES) * map.height);
    map.getTransition('t0').play();
  }

  // ---- The city ----

  private async found(): Promise<void> {
    this.com.visible = false;
    try {
      if (!this.isAvatarMissing || (await askForAvatar()))
        await (await Game.CtrlMgr.getCtrlWorld())?.foundCity(this.zone, this.callback);
    } finally {
      if (Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) await this.closePanel();
      else if (!this.isDestroyed()) this.com.visible = true;
    }
  }
}

/** Zones in which players may live. */
const offered = (): WorldZone[] =>
  Game.RefMgr.RefWorldZone.getTlRef()
    .map(({ data }) => data)
    .filter(({ battleFortType, nohumen }) => !battleFortType && !nohumen);
