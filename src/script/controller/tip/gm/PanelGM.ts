/*
 * Takes a typed line and finds who handles it: an exact word, a phrase, a prefix, or at last the
 * server. `init` fills in the last line that the server took, then asks for the help text and ends
 * a forced lesson if a player is loaded.
 */
import { FW } from '../../../../framework/FW';
import type { CmdPlayer } from '../../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { askForLine, order } from './order';
import { phrases } from './phrases';
import { runPrefixed } from './prefixes';
import { masked } from './secrets';
import { TestState } from './TestState';
import { tellOfVoices } from './voice';
import type { Words } from './words/words';

const themes = import.meta.glob<Words | undefined>(['./words/*.ts', '!./words/*.test.ts'], { eager: true, import: 'words' });
/**
 * Keys must be in lower case, as the typed line is lowered before the lookup. Of two equal keys
 * the later one wins.
 */
const words = new Map(Object.values(themes).flatMap((each) => Object.entries(each ?? {})));

/** The command line of testers: what the client doesn't know itself goes to the server. */
export class PanelGM extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGM';

  override hasBackground = false;

  getPoolUrl() {
    return 'ui://gm/组件_GM命令' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init(): void {
    const { com } = this;
    FW.isGM = true;
    FW.testMode = true;
    com.tm('文本_输入').text = TestState.instance.consoleLine;
    com.tm('按钮_确定').setClick(this, this.clickOK);
    com.tm('按钮_gm').setClick(this, () => Game.CtrlMgr.CtrlTip.showPanelGMBtn());
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    // Without a player the console still takes lines, but has no help text.
    if (!player) return;
    void this.showHelp(player);
    tellOfVoices(this);
    this.endLesson();
  }

  private async showHelp({ exp }: CmdPlayer): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdSystemGmTipsReqMsg', {}, this);
    if (!answer) return;
    const { AppSdk } = Game;
    const key = AppSdk.sdk.getSdkLinkey();
    const lines = [
      answer.tips,
      ' mapgrid1: gm命令中加上格子坐标显示',
      ' mapgrid0: gm命令中加上格子坐标不显示',
      ' buildInfo: 显示/隐藏 城池信息',
      ` playerExp: ${exp}`,
      ` 账号互通sdkLinkey(zhht_): ${key ? masked(key) : ''} sdkUserType: ${AppSdk.getSdkUserType() ?? 0}`,
    ];
    this.com.tm('说明', 'desc').text = lines.join('<br/>');
  }

  /** It would keep the tester's taps from the console. */
  private endLesson(): void {
    const { CtrlGuide } = Game.CtrlMgr;
    const lesson = CtrlGuide.getRunningGuideSectionMgr()?.section;
    // Only lessons with `force` 1 are ended; others go on.
    if (lesson?.force !== 1) return;
    CtrlGuide.stopSection();
    Game.showTip(`中断引导 refId:${lesson.id}`);
  }

  private async clickOK(): Promise<void> {
    const line = this.com.tm('文本_输入').text;
    const low = line.toLowerCase();
    if (!line) return askForLine();
    if (low === 'c') return this.closePanel();
    // An exact word goes before phrases, and the first phrase that fits wins. One without `has`
    // fits by `isMeant` alone, which sees the line as typed, with its capitals.
    const run = words.get(low) ?? phrases.find(({ has = '', isMeant }) => low.includes(has) && (isMeant?.(line) ?? true))?.run;
    // `order` is reached only if no prefix took the line, and only a line that it accepts is
    // remembered for the next opening.
    if (run) run(line);
    else if (!runPrefixed(line) && (await order(line, this))) TestState.instance.consoleLine = line;
  }
}
