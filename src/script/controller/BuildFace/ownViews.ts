// Views of this client by the keys of buildings: tables may name packages that it lacks

/** A view for each level. */
const MERGED: Readonly<Record<string, string>> = {
  bingying: 'barracks',
  jixiegongchang: 'machineFactory',
  kongjunjidi: 'airBase',
  minju: 'dwelling',
  zidongshougeji: 'harvester',
};
const MOST = 20;

/** One for each era. */
const BUILT: Readonly<Record<string, string>> = {
  junying: 'soldierCamp',
  cheku: 'machineYard',
  jichang: 'airfield',
  xiuligongchang: 'repairWorks',
  buduizhongxin: 'headquarters',
  zhanzhengxueyuan: 'commandCollege',
  shilianchang: 'arena',
  zanzhengdating: 'warHall',
  yaunzhengjidi: 'expeditionBase',
  keyanzhongxin: 'academy',
  jinrongzhongxin: 'bank',
  baoshikuangchang: 'gemMine',
  duanzaochang: 'forge',
  shoucangguan: 'museum',
  tongtianta: 'skyTower',
  zhuangshichengbao: 'castle',
};
const ERAS = [1, 5, 9, 13, 17];

/** One that never changes. */
const LANDMARKS: Readonly<Record<string, string>> = {
  diban: 'floor_paving',
  yaoqianshu: 'moneyTree',
  shenibaoxiang: 'mysteryBox',
  yiduilaji: 'rubbish',
  shoushangdejulong: 'injuredDragon',
};
const RELIC = 'baozang_';

export function ownView(key: string, level: number, era: number): string | undefined {
  if (MERGED[key]) return `ui://zc_build_${MERGED[key]}/com_${Math.min(level, MOST)}`;
  if (BUILT[key]) return `ui://zc_build_${BUILT[key]}/com_${ERAS[Math.min(Math.max(era, 1), ERAS.length) - 1]}`;
  const landmark = key.includes(RELIC) ? 'relic_1' : LANDMARKS[key];
  return landmark && `ui://zc_build_landmarks/com_${landmark}`;
}
