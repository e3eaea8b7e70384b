import { stage } from '../../engine';
import { Task } from '../task/Task';
import type { GamePanelMgr, PanelClass } from './GamePanelMgr';

interface Awaiting {
  readonly panelClass: PanelClass;
  readonly param: unknown;
  readonly weight: number;
}

/** Panels that must not interrupt the player: they open one by one, each when no panel is open, no view is changing and no finger is down. */
export class AwaitingPanels {
  /** One after the other is being opened, or waits for it. */
  running = false;
  /** The highest weight first. */
  private list: Awaiting[] = [];
  private parked: Awaiting[] = [];
  private opening: Awaiting | undefined;

  constructor(private readonly manager: GamePanelMgr) {}

  add(panelClass: PanelClass, param: unknown, weight: number): void {
    this.list.push({ panelClass, param, weight });
    this.list.sort((one, other) => other.weight - one.weight);
    this.start();
  }

  has(className: string, isSuch: (param: unknown) => boolean): boolean {
    const all = [...this.list, ...this.parked, ...(this.opening ? [this.opening] : [])];
    return all.some(({ panelClass, param }) => panelClass.__cname === className && isSuch(param));
  }

  remove(className: string): boolean {
    const index = this.list.findIndex(({ panelClass }) => panelClass.__cname === className);
    if (index >= 0) this.list.splice(index, 1);
    return index >= 0;
  }

  clear(): void {
    this.list = [];
  }

  clearParked(): void {
    this.parked = [];
  }

  /** Puts the panels aside, in place of those put aside before. */
  park(): void {
    this.parked = this.list;
    this.list = [];
  }

  /** Those put aside come last, whatever their weight. */
  recover(): void {
    if (!this.parked.length) return;
    this.list.push(...this.parked);
    this.parked = [];
    this.start();
  }

  private start(): void {
    if (!this.running) void this.open();
  }

  private async open(): Promise<void> {
    this.running = true;
    while (this.list.length) {
      const isFree = (): boolean => this.manager.isNoPanel() && !stage.fingers.isDown;
      await Task.instance.waitUntil(() => !this.list.length || isFree(), this.manager);
      this.opening = this.list.shift();
      if (this.opening) await this.manager.addGamePanel(this.opening.panelClass, this.opening.param);
      this.opening = undefined;
    }
    this.running = false;
  }
}
