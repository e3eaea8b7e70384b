import { storage } from '../../../engine';
import type { NamedClass } from '../../../framework/base/BaseImpl';

const entryOf = (name: string): string => `tool_${name}`;

/** Testers may switch a system off, by the name of its class. The device remembers it. */
export const isSwitchedOn = (name: string): boolean => storage.get(entryOf(name)) !== '1';

export const switchSystem = (name: string, isOn: boolean): unknown => storage.set(entryOf(name), isOn ? '0' : '1');

/** Without those that are off. */
export const switchedOn = <S extends NamedClass>(systems: readonly S[]): S[] =>
  systems.filter(({ __cname }) => isSwitchedOn(__cname));
