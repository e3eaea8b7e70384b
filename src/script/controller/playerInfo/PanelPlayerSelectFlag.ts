import { FW } from '../../../framework/FW';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { Flag, FlagArea } from '../../ref/rows/player';
import { veiled } from '../loading/veiled';

/** `type` of the request. */
const FLAG = 4;
/** Suggested where the device doesn't tell its country, or that has no flag here. */
const ANY = 1;
/** By the numbers that flags have, from 1; the table may call them otherwise. */
const AREAS = ['亚洲', '美洲', '欧洲', '大洋洲', '非洲'];

/** The player chooses the flag of his city. */
export class PanelPlayerSelectFlag extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerSelectFlag';

  private isToWorld = false;
  private area = 1;
  private selected: number | undefined;
  private showAreas!: ShowRows<FlagArea>;
  private showFlags!: ShowRows<Flag>;

  getPoolUrl() {
    return 'ui://playerInfo/组件_角色_国旗选择' as const;
  }

  init(isToWorld: boolean): void {
    const { com } = this;
    this.isToWorld = isToWorld;
    com.tm('按钮_取消').setClick(this, this.closePanel);
    com.tm('按钮_修改').setClick(this, this.onSetting);
    this.showAreas = com.tm('listBtn').initVirtualList(this, this.showArea);
    this.showFlags = com.tm('list').initVirtualList(this, this.showFlag);
    const { RefFlag, RefFlagId } = Game.RefMgr;
    const suggested = RefFlag.getData(FW.SdkConfig.nativeDeviceData?.country ?? '', false) ?? RefFlagId.getData(ANY);
    com.tm('组件_推荐国旗', 'flagIcon').url = RefGame.urlOf(suggested?.icon);
    if (suggested) com.tm('组件_推荐国旗').setClick(this, () => this.select(suggested));
    // Only the first one is free
    if (suggested && Game.ModelMgr.ModelPlayer.changeFlagTimes < 1) this.select(suggested);
    else this.refresh();
  }

  private select({ id, area }: Flag): void {
    this.selected = id;
    this.area = area;
    this.refresh();
  }

  private refresh(): void {
    const { RefFlag, RefFlagArea } = Game.RefMgr;
    this.showAreas(AREAS.map((name, i) => ({ id: i + 1, area: RefFlagArea.getData(i + 1, false)?.area || FW.G_W(name) })));
    const flags = RefFlag.getTlRef().map(({ data }) => data);
    this.showFlags(flags.filter(({ area }) => area === this.area));
  }

  private showArea(_index: number, button: ViewAt<'ui://playerInfo/组件_大洲'>, { area, id }: FlagArea): void {
    button.tm('title').text = area;
    button.tmc('选中').isOn = id === this.area;
    button.setClick(this, () => {
      this.area = id;
      this.refresh();
    });
  }

  private showFlag(_index: number, cell: ViewAt<'ui://playerInfo/组件_国旗'>, flag: Flag): void {
    cell.tm('flagIcon').url = RefGame.urlOf(flag.icon);
    cell.tmc('选中').isOn = flag.id === this.selected;
    cell.setClick(this, () => this.select(flag));
  }

  private async onSetting(): Promise<void> {
    const { ModelPlayer } = Game.ModelMgr;
    if (!this.selected) Game.showTip(FW.G_W('请先选择旗帜!'));
    else if (this.selected === ModelPlayer.getCmdPlayer()?.flag) await this.closePanel();
    else if (ModelPlayer.changeFlagTimes < 1) await this.save();
    else
      await Game.CtrlMgr.CtrlTip.showPanelTip({
        title: FW.G_W('提示'),
        tip: FW.G_W('确定花费100钻石修改旗帜吗?'),
        rightCallback: () => this.save(),
      });
  }

  private async save(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdPlayerInfoChangeReqMsg', { type: FLAG, changeFlagId: this.selected! });
    if (!answer) return;
    Game.ModelMgr.ModelPlayer.changeFlagTimes++;
    Game.showTip(FW.G_W('旗帜切换成功'));
    if (!this.isDestroyed()) await this.closePanel();
  }

  override async closePanel(): Promise<void> {
    await super.closePanel();
    if (this.isToWorld) await veiled('ui_onClickWorld', () => Game.CtrlMgr.CtrlUI.goToWorld());
  }
}
