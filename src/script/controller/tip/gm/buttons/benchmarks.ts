import { clock } from '../../../../../engine';
import { logSink } from '../../../../../framework/base/log';
import type { GmButton } from './button';

const log = (text: string): void => logSink.write('log', text);

/** Up to so many steps tell of their frames. */
const FEW = 20;

const nothing = (): void => {};
const atOnce = async (): Promise<void> => {};

async function inner(): Promise<void> {
  await atOnce();
  await atOnce();
}

async function nested(): Promise<void> {
  await inner();
  await inner();
}

/** What calls cost on this device, in frames and milliseconds. Each run makes twice as many as the last one. */
function benchmark(name: string, flag: string, result: string, work: (times: number) => void | Promise<void>): GmButton {
  let next = 1;
  return {
    name,
    async run() {
      const times = next;
      log(`${flag} times: ${times}`);
      const { frame } = clock;
      const begun = Date.now();
      const working = work(times);
      if (working) await working;
      const end = clock.frame;
      log(`${result}:${times} t:${Date.now() - begun} frame:${end - frame} lFrame:${frame} cFrame:${end}`);
      next = 2 * times;
    },
  };
}

/** One after the other. */
const repeat =
  (step: () => Promise<void>) =>
  async (times: number): Promise<void> => {
    for (let i = 0; i < times; i++) {
      const { frame } = clock;
      await step();
      if (times < FEW) log(`-lastFrame: ${frame} -currFrame: ${clock.frame}`);
    }
  };

export const benchmarks = (): GmButton[] => [
  benchmark('函数', 'testFunc', 'testFunc', (times) => {
    for (let i = 0; i < times; i++) nothing();
  }),
  benchmark('异步函数', 'testAsync', 'testAsync', repeat(atOnce)),
  benchmark('异步函数2', 'testAsync2', '2testAsync', repeat(nested)),
];
