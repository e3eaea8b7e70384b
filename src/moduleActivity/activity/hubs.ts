import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** The screens with pages: of activities that come all year, of those that last for a time, and for newcomers. */
export type Hub = 'main' | 'limited' | 'carnival';

export type Tabs = Partial<Record<Hub, readonly HubEntry[]>>;

/** Each theme exports its pages by this name. */
const files = Object.values(import.meta.glob<Tabs>('../*/tabs.ts', { eager: true, import: 'tabs' }));
const of = (hub: Hub): readonly HubEntry[] => files.flatMap((tabs) => tabs[hub] ?? []);

export const hubs: Readonly<Record<Hub, readonly HubEntry[]>> = {
  main: of('main'),
  limited: of('limited'),
  carnival: of('carnival'),
};
