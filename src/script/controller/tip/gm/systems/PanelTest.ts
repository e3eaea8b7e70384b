/*
 * Switches systems off and on by their codes, times them and slows the running scene. The choices
 * are kept in FW and TestState instead of in the panel, so they outlast it, and a row drawn later
 * reads them afresh. Timing has to be switched on before there is a report: that step clears the
 * old sums and notes the moment from which PanelTest2 counts the elapsed time.
 */
import { Func } from '../../../../../framework/Func';
import { FW } from '../../../../../framework/FW';
import type { ViewAt } from '../../../../../uikit';
import { AppGamePanel } from '../../../../base/AppGamePanel';
import { Game } from '../../../../Game';
import { TestState } from '../TestState';
import { showSwitch } from './showSwitch';
import type { SystemSwitch } from './showSwitch';

/** What can stand still. Some editions lack systems that others have. */
const UPDATES: readonly SystemSwitch[] = [
  { code: 'all_update', label: '关闭ecs Update' },
  { code: 'SystemMainCityScroll', label: '关闭_主城滑动 Update' },
  { code: 'SystemMainCityCut', label: '关闭_主城剪切 Update' },
  { code: 'SystemCreateBuilding', label: '关闭_创建建筑 Update' },
  { code: 'SystemMainCityBaseMass', label: '关闭_主城地块 Update' },
  { code: 'SystemMainCityBuilding', label: '关闭_建筑 Update' },
  { code: 'SystemMainCityGuideFinger', label: '关闭_手指 Update' },
  { code: 'SystemMainCityGuideNewBuild', label: '关闭_新手创建 Update' },
  { code: 'SystemMainCityShadow', label: '关闭_主城阴影 Update' },
  { code: 'SystemMainCityNpc', label: '关闭_npc Update' },
];

/** Has systems stand still at once, times them, and slows the frames of the scene down. */
export class PanelTest extends AppGamePanel {
  static override readonly __cname: string = 'PanelTest';

  getComUrl() {
    return 'ui://test/功能开关' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('list').initVirtualList(this, this.renderListItem, this.onClickItem)(UPDATES);
    com.tm('ok').setClick(this, this.slowDown);
    com.tm('ok2').setClick(this, this.toggleTiming);
    com.tm('ok3').setClick(this, this.showReport);
    // The switch may be on from an earlier opening, so the caption is taken from FW from the
    // start.
    this.showTiming();
  }

  private renderListItem(_index: number, item: ViewAt<'ui://test/组件_开关'>, row: SystemSwitch): void {
    // A tick means that the system stands still, as its code is in the list.
    showSwitch(item, row, FW.closeFunctionCode.includes(row.code));
  }

  private onClickItem(item: ViewAt<'ui://test/组件_开关'>, _index: number, row: SystemSwitch): void {
    const others = FW.closeFunctionCode.filter((code) => code !== row.code);
    // Nothing was filtered out, so the code wasn't in the list and the system was running. With
    // ['a', 'b'], a tap on 'b' leaves ['a'], 1 against 2, so 'b' runs again; a tap on 'c' leaves 2
    // against 2, so 'c' is appended.
    const wasRunning = others.length === FW.closeFunctionCode.length;
    FW.closeFunctionCode = wasRunning ? [...others, row.code] : others;
    showSwitch(item, row, wasRunning);
  }

  /** The scene goes on once in so many frames, until it is shown anew. */
  private slowDown(): void {
    const input = this.com.tm('in');
    const scene = FW.GameSceneMgr.getRunningGameScene();
    if (!input.text || !scene?.isVisible()) return;
    const frames = Func.toNum(input.text, 0);
    // A result of 0, -2 or 1.5 gets the tip, and the text stays in the field to be corrected. The
    // field is emptied after a success.
    if (!Number.isInteger(frames) || frames < 1) return Game.showTip('>= 1');
    scene.startTestFrameLoop(frames);
    input.text = '';
  }

  private toggleTiming(): void {
    FW.isOpenSystemTime = !FW.isOpenSystemTime;
    if (FW.isOpenSystemTime) {
      // Sums and starting moment are reset together; otherwise the report would set times of an
      // earlier run against a newer span.
      FW.clearSysRunTime();
      TestState.instance.timedSince = performance.now();
    }
    this.showTiming();
  }

  private showTiming(): void {
    // The caption names what the next tap does, not the present state.
    this.com.tm('ok2', 'title').text = FW.isOpenSystemTime ? '关闭' : '开启';
  }

  private showReport(): void {
    // Asks for the collected times, not for the switch.
    if (FW._tmSystemTime) void Game.CtrlMgr.CtrlTip.showPanelTest2();
    else Game.showTip('还没开启');
  }
}
