import { HERO_VALUES, button, column, goods, heroSkills, heroTab, heroValue, progress, round, row, skin, text } from '../blocks';

export default {
  组件_英雄_来源分页: heroTab(
    [
      row({ gap: 14 }, [
        goods('组件_通用_物品', 88),
        column({ grow: 1, gap: 8 }, [
          text('', 'body', '集齐碎片就能招募这位英雄', { wrap: true }),
          progress('进度条_碎片', 'marigold', { title: 'valueAndMax' }),
        ]),
        round('按钮_详细属性', 'info'),
      ]),
      row(
        { gap: 8 },
        HERO_VALUES.map(([key, sign, words]) => heroValue(key, sign, words)),
      ),
      skin('', 'divider', { height: 14 }),
      heroSkills(),
    ],
    [button('按钮_来源', 'primary', '获取碎片', { sign: 'fragmentHero', grow: 1 })],
  ),
};
