import { now } from '../../../protocol';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  /** Clients tell when a talent that they saw rising must have its next level. */
  CmdConductTalentLevelUpOverReqMsg({ talentRefId }, { store }) {
    const talent = store.get('CmdConductTalent', String(talentRefId));
    if (!talent?.levelUpEndTime || talent.levelUpEndTime > now()) throw new Refusal('');
    store.put('CmdConductTalent', { level: talent.level + 1, levelUpStartTime: 0, levelUpEndTime: 0 }, talentRefId);
    return {};
  },
};
