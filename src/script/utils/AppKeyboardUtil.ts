import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { KeyboardUtil } from '../../framework/utils/KeyboardUtil';
import { TestState } from '../controller/tip/gm/TestState';
import { Game } from '../Game';

const SHIFT = 16;
const CTRL = 17;
const ALT = 18;

/** What Alt does with a letter. */
const KEYS: Readonly<Record<string, () => unknown>> = {
  G: () => Game.CtrlMgr.CtrlTip.showPanelGM(),
  S: () => (TestState.instance.showsCells = !TestState.instance.showsCells),
  B: () => {
    const { CtrlBattle } = Game.CtrlMgr;
    CtrlBattle?.setTestInfo(!CtrlBattle.showTestInfo);
  },
};

/** The keys of testers at a desktop. */
export class AppKeyboardUtil extends KeyboardUtil {
  static override readonly __cname: string = 'AppKeyboardUtil';

  static get instance(): AppKeyboardUtil {
    return only(AppKeyboardUtil);
  }

  override keyClickLogic(): boolean {
    if (!FW.SdkConfig.isTestQuDao() && !FW.customTestMode) return false;
    if (super.keyClickLogic()) return true;
    const held = this.tlKeyDownList;
    if (!held[ALT] || held[SHIFT] || held[CTRL]) return false;
    const letter = Object.keys(KEYS).find((each) => held[this.getLatterKeyCode(each)]);
    if (letter) KEYS[letter]!();
    return !!letter;
  }
}
