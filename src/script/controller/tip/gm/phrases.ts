/*
 * Lists, in order of precedence, the lines that need more than a comparison with a whole word,
 * each with the function that handles it. These link accounts, switch test payment, save the guide
 * or play battles.
 */
import { logSink } from '../../../../framework/base/log';
import { Func } from '../../../../framework/Func';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { SdkOwn } from '../../../sdk/SdkOwn';
import { isPaymentWord } from '../../../utils/consoleCodes';
import { battleIdIn, playReport, playTest } from './battles';
import { masked } from './secrets';
import { TestState } from './TestState';

/** What the console does for lines that say more than one word. */
interface Phrase {
  /** In lower case. */
  readonly has?: string;
  /**
   * Where `has` is given too, both must hold: `send:{"proto":"CmdBattleRankReqMsg"}` has `battle`,
   * but is a raw message.
   */
  readonly isMeant?: (line: string) => boolean;
  /**
   * Gets the line as it was typed, not in lower case.
   */
  run(line: string): unknown;
}

/** The first one that a line fits is meant. */
export const phrases: readonly Phrase[] = [
  { has: 'zhht_', isMeant: () => FW.SdkConfig.isTestQuDao(), run: linkAccounts },
  { isMeant: isPaymentWord, run: togglePayment },
  { has: 'setguide ', run: setGuide },
  { has: 'battle_id_', run: playTold },
  { has: 'battle', isMeant: (line) => !line.startsWith('send:'), run: playTest },
];

function linkAccounts(key: string): void {
  // The key is set before the sync starts, and only its masked form goes to the log.
  SdkOwn.sdkLinkeyTest = key;
  logSink.write('warn', `账号互通sdkLinkey: ${masked(key)}`);
  void Game.AppSdk.syncAccountInfo();
}

function togglePayment(): void {
  const { SdkConfig } = FW;
  SdkConfig.isCanPayTest = !SdkConfig.isCanPayTest;
  Game.showTip(`isCanPayTest ${SdkConfig.isCanPayTest}`);
}

/** "setguide 5 3": of section 5 three steps are done. */
function setGuide(line: string): void {
  const [section, step] = line
    .split(' ')
    .slice(1)
    .map((word) => Func.toNum(word));
  // With `setguide 5` the step is undefined, so nothing is saved and the tip shows the expected
  // form.
  if (!Number.isInteger(section) || !Number.isInteger(step)) return Game.showTip('setguide 5 3');
  void Game.ModelMgr.ModelGuide.saveGuide(section!, step);
  TestState.instance.consoleLine = line;
  Game.showTip('新手设置ok');
}

function playTold(line: string): void {
  const id = battleIdIn(line);
  if (id) void playReport(id);
}
