/*
 * Sets up the Teachers' Day shop from two lists: four surprise packs, and three offers of spell
 * books. The surprises carry no id or type here, while the books bring their own.
 */
import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, goods, LIBRARY_TICKET, WAR_DIARY } from '../../goods';
import { surprisesByDraw } from '../../trade/surprises';
import { FEATHER, SPELL_BOOK } from './goods';

/**
 * All three sizes share one name and so need just one text. They hold 1, 6 and 15 books.
 */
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
      name: '体育课',
      icon: 'icons/speedUpTrain.png',
      payChannelKey: 11,
      limitTimes: 2,
      rewards: goods([DRILL_WHISTLE, 2], [DIAMOND, 50]),
    },
    {
      name: '熬夜笔记',
      icon: 'icons/research.png',
      payChannelKey: 11,
      limitTimes: 1,
      rewards: goods([BLUEPRINT, 15], [FEATHER, 10]),
    },
    {
      name: '新书到馆',
      icon: 'goods/ticketSkill.webp',
      payChannelKey: 12,
      limitTimes: 1,
      rewards: goods([LIBRARY_TICKET, 7], [DIAMOND, 200]),
    },
    {
      name: '满袋羽毛',
      icon: 'goods/owlFeather.webp',
      payChannelKey: 12,
      limitTimes: -1,
      rewards: goods([FEATHER, 50], [WAR_DIARY, 5]),
    },
  ],
  [books(1, 11, 1), books(2, 12, 6), books(3, 13, 15)],
);
