import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLDEN_TICKET, goods, RATIONS } from '../../goods';
import { surprisesByDraw } from '../../trade/surprises';
import { FEATHER, SPELL_BOOK } from './goods';

const books = (id: number, payChannelKey: number, number: number) => ({
  id,
  type: 2,
  name: '魔法书',
  payChannelKey,
  rewards: goods([SPELL_BOOK, number]),
});

export const shop = surprisesByDraw(
  [
    {
      name: '课间点心',
      icon: 'icons/energy.png',
      payChannelKey: 11,
      limitTimes: 2,
      rewards: goods([RATIONS, 3], [DIAMOND, 50]),
    },
    {
      name: '熬夜笔记',
      icon: 'icons/research.png',
      payChannelKey: 11,
      limitTimes: 1,
      rewards: goods([BLUEPRINT, 15], [FEATHER, 10]),
    },
    {
      name: '新同学',
      icon: 'icons/ticketGold.png',
      payChannelKey: 12,
      limitTimes: 1,
      rewards: goods([GOLDEN_TICKET, 4], [DIAMOND, 200]),
    },
    {
      name: '满袋羽毛',
      icon: 'goods/owlFeather.webp',
      payChannelKey: 12,
      limitTimes: -1,
      rewards: goods([FEATHER, 50], [DRILL_WHISTLE, 4]),
    },
  ],
  [books(1, 11, 1), books(2, 12, 6), books(3, 13, 15)],
);
