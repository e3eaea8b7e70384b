import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { Game } from '../../../Game';

/** What the row of a march shows. */
export interface MarchLook {
  readonly sign: '攻' | '返回' | '采集' | '驻守';
  readonly rally: '无' | '等' | '加入' | '队长出发' | '队员出发';
  readonly step: '加速' | '撤回' | '召回' | '放弃' | '否';
  /** Tells how far it is, and how long it takes still. */
  readonly hasBar: boolean;
  readonly hasTime: boolean;
  /** Where the map goes after a tap. */
  readonly leadsTo?: 'march' | 'target' | 'city';
}

const busy: MarchLook = { sign: '攻', rally: '无', step: '否', hasBar: true, hasTime: true };
const onItsWay: MarchLook = { ...busy, step: '加速', leadsTo: 'march' };
const gathering: MarchLook = { ...busy, sign: '采集', step: '撤回', leadsTo: 'target' };
const stationed: MarchLook = { ...busy, step: '撤回', hasBar: false, hasTime: false, leadsTo: 'target' };

const looks: Readonly<Record<CmdMarchStatus, MarchLook>> = {
  [CmdMarchStatus.march_to]: onItsWay,
  [CmdMarchStatus.march_back]: { ...onItsWay, sign: '返回' },
  [CmdMarchStatus.battle]: busy,
  [CmdMarchStatus.collect]: gathering,
  [CmdMarchStatus.wait_mass]: { ...stationed, rally: '等', step: '召回' },
  [CmdMarchStatus.join_mass]: { ...onItsWay, rally: '加入' },
  [CmdMarchStatus.march_mass]: { ...onItsWay, rally: '队员出发', step: '召回' },
  [CmdMarchStatus.aid_to]: onItsWay,
  [CmdMarchStatus.aid_defend]: { ...stationed, hasBar: true },
  [CmdMarchStatus.major_city_defend]: { ...stationed, sign: '驻守', hasBar: true, hasTime: true },
  [CmdMarchStatus.capital_defend]: stationed,
  [CmdMarchStatus.launch_defend]: stationed,
  [CmdMarchStatus.treasure_back_major_city]: { ...onItsWay, step: '否' },
  [CmdMarchStatus.battle_fort_defend]: stationed,
  [CmdMarchStatus.collect_defend]: gathering,
  [CmdMarchStatus.collect_aid_to]: onItsWay,
  [CmdMarchStatus.battle_fort_aid]: onItsWay,
  [CmdMarchStatus.major_city_aid_to]: onItsWay,
  [CmdMarchStatus.halloween_collect]: onItsWay,
  [CmdMarchStatus.delete]: busy,
};

/** What differs for whoever leads a rally. */
const asLeader: Partial<Record<CmdMarchStatus, Partial<MarchLook>>> = {
  [CmdMarchStatus.wait_mass]: { step: '撤回', hasTime: true, leadsTo: 'city' },
  [CmdMarchStatus.march_mass]: { rally: '队长出发', step: '加速' },
};

export function lookOf({ cmdMarchStatus, targetMarchId, worldZoneId }: CmdMarch, isLeader: boolean): MarchLook {
  const status = cmdMarchStatus as CmdMarchStatus;
  const holdsCity = status === CmdMarchStatus.major_city_defend;
  return {
    // A newer server may know more
    ...(looks[status] ?? busy),
    ...(isLeader && asLeader[status]),
    ...(holdsCity && worldZoneId && { step: '放弃' }),
    ...(holdsCity && Game.ModelMgr.ModelCrossService.isStateAttack() && { hasBar: false, hasTime: false }),
    // On its way to rob another march
    ...(targetMarchId && { step: '否' }),
  };
}

/** Whether a march is on its way, so that it can be made faster. That of a rally is its leader's to hurry. */
export const isOnItsWay = ({ cmdMarchStatus }: CmdMarch): boolean => lookOf({ cmdMarchStatus } as CmdMarch, true).step === '加速';
