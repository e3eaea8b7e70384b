import type { Equip } from '../veteran';

export const equip: Equip = ({ store }) => {
  store.put('CmdPlayer', {
    name: 'Veteran',
    img: 'heads/avatar05.png',
    level: 39,
    exp: '12800',
    socialTimes: 4,
    gold: '12345678',
    supplies: '8765432',
    oil: '2345678',
    diamond: 54_321,
    vipLevel: 9,
    vipExp: 14_500,
    exploit: 5000,
    captainLevel: 8,
  });
};
