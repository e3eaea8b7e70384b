import { stage, statistics } from '../../engine';
import type { KeyPress } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { FWEventCenterEventType } from '../event/FWEventCenter';
import { FW } from '../FW';

const SHIFT = 16;
const CTRL = 17;
const ALT = 18;
const ESCAPE = 27;
const MODIFIERS = [SHIFT, CTRL, ALT];

/** Knows the keys that are held down on a desktop, and the framework's own combinations for developers. */
export class KeyboardUtil extends BaseImpl {
  static override readonly __cname: string = 'KeyboardUtil';

  readonly tlKeyDownList: (true | undefined)[] = [];

  init(): void {
    this.tlKeyDownList.length = 0;
    stage.on('keyDown', this, this.onKeyDown);
    stage.on('keyUp', this, this.onKeyUp);
  }

  release(): void {
    stage.offAll(this);
  }

  /** Only one modifier counts as held: the release of another may have been missed. */
  checkAndFix(code: number): void {
    if (MODIFIERS.includes(code)) for (const each of MODIFIERS) if (each !== code) this.tlKeyDownList[each] = undefined;
  }

  onKeyDown({ code }: KeyPress): void {
    this.checkAndFix(code);
    this.tlKeyDownList[code] = true;
    this.keyClickLogic();
  }

  onKeyUp({ code }: KeyPress): void {
    this.tlKeyDownList[code] = undefined;
  }

  /** Answers whether the held keys were a combination. Subclasses add theirs. */
  keyClickLogic(): boolean {
    const held = this.tlKeyDownList;
    if (held[SHIFT]) {
      if (held[this.getNumKeyCode(1)]) {
        FW.testMode = !FW.testMode;
        FW.EventCenter?.eventProxy.dispatchEvent(FWEventCenterEventType.testMode);
        this.log(`testMode: ${FW.testMode}`);
        return true;
      }
      if (held[this.getLatterKeyCode('D')]) {
        statistics.show(0, 0);
        this.log('enableDebugPanel');
        return true;
      }
    } else if (held[ESCAPE]) {
      const former = held.length;
      held.length = 0;
      this.log(`清空键盘缓存: ${former} ${held.length}`);
      return true;
    }
    return false;
  }

  getNumKeyCode(digit: number): number {
    return digit + 48;
  }

  /** Of a capital letter. */
  getLatterKeyCode(letter: string): number {
    return letter.charCodeAt(0);
  }
}
