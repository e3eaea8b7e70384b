import { boot, bootValue } from '../src/framework/boot';
import type { EditionSwitches } from '../src/framework/boot';

/** Asked for again, a script may come late a second time, when the client has turned some of its switches already. */
export function setSwitches(readyFlag: string, switches: EditionSwitches): void {
  if (!bootValue(readyFlag)) Object.assign(boot, switches, { [readyFlag]: 1 });
}
