import { BaseImpl } from '../../../framework/base/BaseImpl';
import { logSink } from '../../../framework/base/log';
import type { LogLevel } from '../../../framework/base/log';
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { Component } from '../../../uikit';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';

/** Above everything else. */
const ORDER = 99_999_999;
const LINES = 40;
const BEGINNINGS: Partial<Record<LogLevel, string>> = { warn: '警告:', error: '异常:' };

/** Lays what the client logs over the screen, in pages, for testers of devices without a console. */
export class LogViewer extends BaseImpl {
  static override readonly __cname: string = 'LogViewer';

  static get instance(): LogViewer {
    return only(LogViewer);
  }

  private readonly pages: string[][] = [];
  private shown = 0;
  private layer: Component | undefined;
  private view: ViewAt<'ui://commonAhead/组件_日志'> | undefined;
  /** What the lines went through before. */
  private former: typeof logSink.write | undefined;

  override destroy(): void {
    if (this.former) logSink.write = this.former;
    this.layer?.dispose();
    super.destroy();
  }

  /** Shows or hides it, as the switch in `FW` says. Lines are collected from the first time on. */
  update(): void {
    if (FW.isShowViewLog && !this.view && FW.PackageMgr.isPackageLoaded('commonAhead')) this.open();
    if (this.layer) this.layer.visible = FW.isShowViewLog;
  }

  private open(): void {
    const view = FW.PackageMgr.getOrCreateCom2('ui://commonAhead/组件_日志');
    if (!view) return;
    this.layer = FW.GameSceneMgr.getGRoot().addChild(new Component());
    this.layer.sortingOrder = ORDER;
    this.layer.toFull();
    view.toFullCenterParent(this.layer);
    view.tm('lookLast').setClick(this, this.turn, [-1]);
    view.tm('lookNext').setClick(this, this.turn, [1]);
    this.view = view;
    const former = (this.former = logSink.write);
    logSink.write = (level, ...parts) => {
      former.call(logSink, level, ...parts);
      this.add((BEGINNINGS[level] ?? '') + lineOf(parts));
      if (level === 'error') Game.traceInfo(2);
    };
  }

  /** From the page that the tester has typed, or from the one on show. */
  private turn(step: number): void {
    const typed = Number.parseInt(this.view!.tm('page').text, 10);
    const last = Math.max(0, this.pages.length - 1);
    this.show(Math.min(Math.max((typed >= 0 ? typed : this.shown) + step, 0), last));
  }

  private show(page: number): void {
    const { pages, view } = this;
    this.shown = page;
    view!.tm('page').text = page;
    view!.tm('记录', 'msg').text = (pages[page] ?? []).join('\n');
  }

  private add(line: string): void {
    const { pages, view } = this;
    const wasOnLast = this.shown >= pages.length - 1;
    if ((pages.at(-1)?.length ?? LINES) >= LINES) pages.push([]);
    pages.at(-1)!.push(line);
    view!.tm('pageAll').text = pages.length;
    if (wasOnLast) this.show(pages.length - 1);
  }
}

/** Words and numbers up to the first other thing; a list goes on with what is in it. */
function lineOf([first, ...others]: readonly unknown[]): string {
  let line = String(first);
  for (let rest = others; rest.length;) {
    const [part, ...after] = rest;
    if (Array.isArray(part)) rest = part;
    else if (typeof part === 'string' || typeof part === 'number') {
      line += ` ${part}`;
      rest = after;
    } else break;
  }
  return line;
}
