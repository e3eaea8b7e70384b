import { benchmarks } from './benchmarks';
import type { GmButton } from './button';
import { fight } from './fight';
import { fonts } from './fonts';
import { memory } from './memory';
import { minors } from './minors';
import { page } from './page';
import { platform } from './platform';
import { session } from './session';
import { systems } from './systems';
import { voice } from './voice';
import { watch } from './watch';

/** In the order in which they are shown. Benchmarks and fonts begin anew with each opening. */
export const newButtons = (): readonly GmButton[] => [
  ...watch,
  ...fight,
  ...page,
  ...systems,
  ...minors,
  ...session,
  ...voice,
  ...benchmarks(),
  ...platform,
  ...fonts(),
  ...memory,
];
