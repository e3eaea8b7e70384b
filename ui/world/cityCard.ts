import {
  all,
  any,
  button,
  column,
  icon,
  mapCard,
  pages,
  portrait,
  priceButton,
  progress,
  round,
  row,
  sign,
  skin,
  text,
} from '../blocks';

const 类型 = pages('类型', '自己', '盟友', '其他玩家');
const 有联盟 = pages('有联盟', '否', '是');
const 高级侦查 = pages('高级侦查', '否', '是');
const 搜索糖果 = pages('搜索糖果', '无', '有');
const 援军 = pages('援军', '无', '有');
const 繁荣值 = pages('繁荣值', '隐藏', '显示');
// What an office in the capital lets the player do
const 操作官职 = pages('操作官职', '否', '是');
const 职位 = pages('职位', '否', '是');
const 撤销官职cd = pages('撤销官职cd', '否', '是');
const 操作礼包 = pages('操作礼包', '否', '是');
const 官职礼包 = pages('官职礼包', '否', '是');
const 适应大小 = pages('适应大小', '否', '是');

const own = 类型('自己');
const ally = 类型('盟友');
const other = 类型('其他玩家');

export default {
  // A player's city, which may be the viewer's own
  组件_世界_玩家信息: mapCard([
    row({ gap: 14 }, [
      column([
        portrait('组件_通用_玩家头像', 88),
        row({ skin: 'levelShield', width: 40, height: 44, along: 'center', pin: { right: -10, bottom: -8 } }, [
          text('文本_等级', 'number'),
        ]),
      ]),
      column({ grow: 1, gap: 6 }, [
        text('文本_名字', 'label'),
        row({ gap: 6 }, [icon('power', 32), text('文本_战力', 'heading', '', { grow: 1 })]),
      ]),
    ]),
    row({ gap: 8 }, [
      icon('wall', 34),
      text('', 'note', '城防'),
      progress('组件_世界_繁荣度_进度条', 'leaf', { title: 'valueAndMax', max: 3, grow: 1 }),
      sign('按钮_繁荣值', 'info', { shown: own }),
      row({ skin: 'tooltip', pin: { left: 0, right: 0, bottom: 44 }, shown: 繁荣值('显示') }, [
        text('文本_繁荣度', 'note', '', { wrap: true, grow: 1 }),
      ]),
    ]),
    row({ gap: 8 }, [
      button('按钮_护盾', 'small', '护盾', { sign: 'peaceShield', grow: 1, shown: own }),
      button('按钮_外观', 'small', '外观', { sign: 'account', grow: 1, shown: own }),
      button('按钮_拜访', 'small', '拜访', { sign: 'friends', grow: 1, shown: ally }),
      button('按钮_输送', 'small', '输送', { sign: 'resourceBox', grow: 1, shown: ally }),
      button('按钮_侦查', 'small', '侦查', {
        sign: 'scout',
        grow: 1,
        shown: other,
        when: [[高级侦查('是'), { grow: 0, width: 124 }]],
      }),
      priceButton('按钮_高级侦查', 'small', '密探', { resource: 'diamond', grow: 1, shown: all(other, 高级侦查('是')) }),
    ]),
    button('按钮_援军', 'small', '援军', { sign: 'defend', shown: all(own, 援军('有')) }),
    row({ gap: 8 }, [
      button('按钮_进入', 'smallPrimary', '进入', { sign: 'city', grow: 1, shown: own }),
      button('按钮_增援', 'smallPrimary', '增援', { sign: 'defend', grow: 1, shown: ally }),
      priceButton('按钮_集结', 'small', '集结', { resource: 'stamina', grow: 1, shown: all(other, 有联盟('是')) }),
      // Without a league there is no rally beside which it would have to stand out
      priceButton('按钮_攻击2', 'smallPrimary', '攻击', { resource: 'stamina', grow: 1, shown: all(other, 有联盟('否')) }),
      round('按钮_收藏', 'favourite', { size: 56 }),
      round('按钮_分享', 'share', { size: 56 }),
    ]),
    priceButton('按钮_攻击', 'primary', '攻击', { resource: 'stamina', shown: all(other, 有联盟('是')) }),
    button('按钮_搜索糖果', 'smallClaim', '搜索糖果', { sign: 'gift', shown: 搜索糖果('有') }),
    skin('', 'divider', { shown: 适应大小('是') }),
    row({ gap: 8, shown: any(官职礼包('是'), all(own, 操作礼包('是'))) }, [
      button('按钮_任命官职', 'small', '任命', { sign: 'medal', grow: 1, shown: all(操作官职('是'), 职位('否')) }),
      button('按钮_撤销官职', 'small', '撤职', {
        sign: 'remove',
        grow: 1,
        shown: all(操作官职('是'), 职位('是'), 撤销官职cd('否')),
      }),
      button('按钮_赠送礼包', 'small', '赠礼', { sign: 'gift', grow: 1, shown: all(any(ally, other), 操作礼包('是')) }),
      button('按钮_赠送礼包1', 'small', '领取礼包', { sign: 'gift', grow: 1, shown: all(own, 操作礼包('是')) }),
    ]),
  ]),
};
