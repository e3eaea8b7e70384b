import { listSamples } from '../gallery/samples';
import { site } from '../paths';
import { buildProtocol } from '../proto/build';
import { listPromised } from '../tables/promised';
import { together } from './faults';

/** Makes the modules that others import like sources. `tools/run.mjs` does it before it loads any program. */
export const buildModules = (): Promise<unknown> => together([buildProtocol(site).then(listPromised), listSamples()]);
