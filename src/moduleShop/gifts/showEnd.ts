import type { GamePanel } from '../../framework/gsm/GamePanel';
import { ENDLESS } from '../../script/model/ModelShop';
import { countdown } from '../../script/utils/countdown';
import type { Text } from '../../uikit';

type Part = '文本_倒计时_时' | '文本_倒计时_分' | '文本_倒计时_秒';

/** Views with one text each for hours, minutes and seconds. */
interface Clock {
  tmc(name: '显示倒计时'): { isOn: boolean };
  tm(name: Part): Text;
}

const pad = (value: number): string => String(value).padStart(2, '0');

/** Counts down to the end of an offer, and then runs `end`. Hours aren't cut at a day. */
export function showEnd<P extends GamePanel>(panel: P, view: Clock, until: number, end?: (this: P) => unknown): void {
  const ends = until !== ENDLESS;
  view.tmc('显示倒计时').isOn = ends;
  countdown(panel, {
    until: () => (ends ? until : undefined),
    tick(seconds) {
      view.tm('文本_倒计时_时').text = pad(Math.floor(seconds / 3600));
      view.tm('文本_倒计时_分').text = pad(Math.floor(seconds / 60) % 60);
      view.tm('文本_倒计时_秒').text = pad(seconds % 60);
    },
    end: ends ? end : undefined,
  });
}
