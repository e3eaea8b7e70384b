import { boxContents, boxOffers, countdown, eventPage, loader, skinOnSale, text } from './blocks';

export default {
  组件_活动类型_礼包: eventPage(
    '星际探索礼包',
    [text('', 'body', '攒够行囊里的罗盘，换这座城堡', { wrap: true }), countdown()],
    [
      skinOnSale([loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/towerStars' })]),
      ...boxContents(1),
      boxOffers(),
    ],
    { height: 190 },
  ),
};
