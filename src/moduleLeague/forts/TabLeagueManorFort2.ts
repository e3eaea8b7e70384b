import type { CmdLeagueMajorCity } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { strongholdLook } from '../../script/controller/worldCommon/strongholdLook';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { goTo, showBuilding } from './showPlace';

const levelOf = ({ worldZoneId }: CmdLeagueMajorCity): number =>
  Game.RefMgr.RefWorldZone.getData(worldZoneId)?.majorCityLevel ?? 0;

/** Strongholds that members of the league hold. */
export class TabLeagueManorFort2 extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueManorFort2';

  private showCities!: ShowRows<CmdLeagueMajorCity>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_要塞' as const;
  }

  init(): void {
    const { com } = this;
    com.tmc('前往').selectedPage = '无';
    com.tm('按钮_确定').setClick(this, this.goToWorld);
    this.showCities = com
      .tm('列表')
      .initVirtualList(this, this.renderItem, (_row, _index, city) => void goTo(city))
      .keyedBy(({ x, y }) => `${x}_${y}`);
    void this.request();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueMajorCityReqMsg', {}, this);
    if (!answer) return;
    const cities = answer.tlCmdLeagueMajorCity;
    this.com.tmc('前往').isOn = !cities.length;
    this.showCities(sortBy([...cities], (city) => [-levelOf(city)]));
  }

  private renderItem(
    _index: number,
    row: ViewAt<'ui://league/组件_联盟_要塞_行'>,
    { worldZoneId, x, y }: CmdLeagueMajorCity,
  ): void {
    const look = strongholdLook(worldZoneId);
    if (look) showBuilding(row.tm('组件_展台', '组件_通用_建筑_世界'), look.id);
    row.tm('文本_名字').text = Game.RefMgr.RefWorldZone.getData(worldZoneId)?.name ?? '';
    row.tm('文本_坐标').text = `[${x},${y}]`;
  }

  private async goToWorld(): Promise<void> {
    const world = await Game.CtrlMgr.getCtrlWorld();
    await Game.CtrlMgr.CtrlLeague!.closePanelLeague();
    await Game.CtrlMgr.CtrlLeague!.closePanelLeagueManor();
    if (!Game.onWorld) await world?.checkLoadScene();
  }
}
