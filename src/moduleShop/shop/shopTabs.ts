import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** Files of this folder export lists of tabs by this name. */
const files = import.meta.glob<readonly HubEntry[]>('../*/tabs.ts', { eager: true, import: 'tabs' });

export const shopTabs = Object.values(files).flat();

export const needsPayment = (name: string): boolean =>
  shopTabs.some(({ _class, money }) => money === 'told' && _class.__cname === name);
