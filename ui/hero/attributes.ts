/*
 * Builds the hero's attributes tab: level and experience on top, then values and skills, with the
 * upgrade button below.
 */
import {
  button,
  column,
  heroSkills,
  heroStars,
  heroTab,
  heroValues,
  pages,
  progress,
  round,
  row,
  skin,
  tapArea,
  text,
} from '../blocks';

const 只看 = pages('只看', '否', '是');

/**
 * The tap area covers the block of values, so tapping any of them reaches 按钮_详细属性2, a second
 * button besides the round one.
 */
export default {
  组件_英雄_属性分页: heroTab(
    [
      row({ gap: 14, along: 'between' }, [
        column({ width: 150, gap: 2 }, [text('文本_等级', 'heading'), text('文本_星阶', 'note', '', { ink: 'inkSoft' })]),
        column({ grow: 1, gap: 6 }, [heroStars(30), progress('进度条_经验', 'grape', { title: 'valueAndMax' })]),
        round('按钮_详细属性', 'statistics'),
      ]),
      column([heroValues(), tapArea('按钮_详细属性2', { pin: 0 })]),
      skin('', 'divider', { height: 14 }),
      heroSkills(),
    ],
    [button('按钮_升级', 'primary', '提升等级', { sign: 'growth', grow: 1, shown: 只看('否') })],
  ),
};
