/*
 * Lets a tester choose systems to leave out and stores the choice when it is saved. Taps change
 * just the panel's own set, which begins with the systems that are switched off at present, so
 * closing without saving drops them. One button saves that set, the other an empty one. Meanwhile
 * the number of running tweens is refreshed every second.
 */
import { clock, runningTweens } from '../../../../../engine';
import type { ViewAt } from '../../../../../uikit';
import { AppGamePanel } from '../../../../base/AppGamePanel';
import { isSwitchedOn, switchSystem } from '../../../../base/ecs/switches';
import { Game } from '../../../../Game';
import { showSwitch } from './showSwitch';
import type { SystemSwitch } from './showSwitch';

/** Systems of the city and of the world that can be left out, with what they show. */
const SYSTEMS: readonly SystemSwitch[] = [
  { code: 'SystemMainCityShadow', label: '关闭主城阴影' },
  { code: 'SystemMainCityBaseMass', label: '关闭_主城地块' },
  { code: 'SystemMainCityBuilding', label: '关闭主城建筑' },
  { code: 'SystemWorldBuilding', label: '关闭世界建筑' },
  { code: 'SystemWorldGrid', label: '关闭世界格子' },
  { code: 'SystemWorldShadow', label: '关闭世界阴影' },
  { code: 'SystemWorldMarch', label: '关闭世界出征' },
  { code: 'SystemWorldMapForceGrid', label: '关闭世界联盟格子' },
];

/** Milliseconds. */
const COUNTING = 1000;

/** Leaves out systems from the next start on. */
export class PanelTestVisible extends AppGamePanel {
  static override readonly __cname: string = 'PanelTestVisible';

  /** Those that are to be left out. */
  private readonly off = new Set(SYSTEMS.map(({ code }) => code).filter((code) => !isSwitchedOn(code)));

  getComUrl() {
    return 'ui://test/功能开关2' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('list').initVirtualList(this, this.renderListItem, this.onClickItem)(SYSTEMS);
    com.tm('ok2').setClick(this, () => this.save(this.off));
    // Nothing is in an empty set, so every listed system is switched on again, whatever the rows
    // show.
    com.tm('ok3').setClick(this, () => this.save(new Set()));
    // Fills in the number at once instead of leaving it to the loop.
    this.updateTweeNumber();
    clock.loop(COUNTING, this, this.updateTweeNumber);
  }

  private renderListItem(_index: number, item: ViewAt<'ui://test/组件_开关'>, row: SystemSwitch): void {
    showSwitch(item, row, this.off.has(row.code));
  }

  private onClickItem(item: ViewAt<'ui://test/组件_开关'>, _index: number, row: SystemSwitch): void {
    // Set.delete tells whether the code was there: if so it is now gone, if not it is added. One
    // tap thus turns the row over either way.
    if (!this.off.delete(row.code)) this.off.add(row.code);
    showSwitch(item, row, this.off.has(row.code));
  }

  private updateTweeNumber(): void {
    this.com.tm('文本_动画数量').fill({ count: runningTweens() });
  }

  private async save(off: ReadonlySet<string>): Promise<void> {
    // Writes all listed systems, changed or not. The set holds what is off while switchSystem
    // takes what is on, hence the negation.
    for (const { code } of SYSTEMS) switchSystem(code, !off.has(code));
    // Not awaited, so the panel closes without waiting for the tip.
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip: '由于xxx原因，所以请重启设备，方可生效' });
    await this.closePanel();
  }
}
