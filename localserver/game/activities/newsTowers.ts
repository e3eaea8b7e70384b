import { article } from '../people/articles';

export const activity = article({
  id: 151,
  age: 3,
  title: ['发射塔修好了', 'The Launch Towers Work Again'],
  img: 'backdrops/towerDusk.webp',
  content: [
    '荨萝检查过全部四座发射塔，只有一座的方向装反了。周六它们归最能守的联盟，每守一分钟都有积分。',
    'Nettle has looked at all four towers. Only one pointed the wrong way. On Saturday they belong to the leagues that hold them, and each minute brings points.',
  ],
});
