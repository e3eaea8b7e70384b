import { logSink } from '../../../../framework/base/log';
import { boot } from '../../../../framework/boot';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { readJson } from '../../../../framework/utils/json';
import { Game } from '../../../Game';
import type { AccountRequestName, RequestName } from '../../../net/messages';
import { readable } from './secrets';

/** What lines begin with that no server is to follow. */
const PREFIXES: Readonly<Record<string, (rest: string) => unknown>> = {
  'send:': (rest) => sendRaw(rest, (name, data) => Game.AppNetwork.send(name as RequestName, data as never)),
  'sendHttp:': (rest) => sendRaw(rest, (name, data) => Game.AppNetwork.sendHttp(name as AccountRequestName, data)),
  'cc:': showHandle,
  'eval:': runTyped,
  'qs:': (rest) =>
    boot.qs && runTyped(rest, (code) => boot.qs!.run(`class Start { constructor() { ${code}\n} }`, 'Start', globalThis)),
};

/** True if the line was one of these. */
export function runPrefixed(line: string): boolean {
  const prefix = Object.keys(PREFIXES).find((each) => line.startsWith(each));
  if (prefix) PREFIXES[prefix]!(line.slice(prefix.length));
  return !!prefix;
}

/** `{"proto": "CmdRankReqMsg", "param": {…}}`. */
async function sendRaw(text: string, send: (name: string, data: object) => Promise<unknown>): Promise<void> {
  let wish: { proto?: unknown; param?: object } | null;
  try {
    wish = readJson(text);
  } catch (error) {
    return Game.showTip(String(error));
  }
  if (typeof wish?.proto !== 'string') return Game.showTip('{"proto": "", "param": {}}');
  logSink.write('log', wish.proto, readable(await send(wish.proto, wish.param ?? {})));
}

/** For the console of the browser, where it has one. */
function showHandle(): void {
  const page = globalThis as { cc?: object };
  page.cc ??= { FW, Game, NetSocket };
}

/** Builds have nothing that runs typed code, and hosts that have run none of it there. */
function runTyped(code: string, run = boot.runTyped): void {
  if (!boot.runTyped) return;
  showHandle();
  run?.(code);
}
