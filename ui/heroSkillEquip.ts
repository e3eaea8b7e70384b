import {
  boardTab,
  button,
  column,
  fullScreen,
  footer,
  goods,
  icon,
  list,
  pages,
  part,
  popup,
  rectangle,
  row,
  sticker,
  text,
  view,
  wayRow,
} from './blocks';
import type { Piece } from './blocks';

const 选中 = pages('选中', '1', '2', '3', '4', '5');
const 只看 = pages('只看', '否', '是');
const 详情 = pages('详情', '否', '是');
const 显示分解 = pages('显示分解', 'false', 'true');
const 提示 = pages('提示', '否', '是');
const 选择框 = pages('选择框', '无', '有');
const 推荐 = pages('推荐', '否', '是');

const shelf = <N extends string, M extends string = never>(name: N, words: string, hint: readonly Piece<M>[] = []): Piece<N> =>
  part(
    name,
    column({ gap: 8 }, [
      row({ skin: 'ribbon.sky', self: 'start' }, [text('', 'label', words)]),
      ...hint,
      list('list', 'ui://heroSkillEquip/组件_英雄_技能', {
        columns: 4,
        gap: 6,
        lineGap: 10,
        pad: [4, 6],
        along: 'stretch',
        scroll: false,
      }),
    ]),
  );

export default {
  组件_英雄_技能装备: view(
    { start: [选中('1')] },
    fullScreen('技能', [
      column({ grow: 1, pad: [8, 0, 8, 8], gap: -3 }, [
        row({ pad: [10, 12, 10, 0], gap: 6 }, [
          boardTab('pbtn_0', 选中('1')),
          boardTab('pbtn_1', 选中('2')),
          boardTab('pbtn_2', 选中('3')),
          boardTab('pbtn_3', 选中('4'), '专属'),
          boardTab('pbtn_4', 选中('5'), '通用'),
        ]),
        column({ skin: 'panel.board', grow: 1, pad: [12, 12] }, [
          part(
            '组件_书架',
            view(
              { scroll: 'vertical' },
              column({ gap: 18 }, [
                shelf('组件_技能', '已获得技能', [
                  row({ gap: 12, shown: 提示('是') }, [
                    text('文本_提示', 'body', '还没有{type}的技能书', { ink: 'inkSoft', wrap: true, grow: 1 }),
                    button('按钮_前往', 'small', '前往'),
                  ]),
                ]),
                shelf('组件_碎片', '已获得碎片'),
              ]),
            ),
            { grow: 1 },
          ),
        ]),
      ]),
      column({ pad: [6, 0, 6, 2], shown: 详情('是') }, [
        column({ skin: 'panel.frame', height: 190 }, [
          row({ gap: 14 }, [
            column({ gap: 4, across: 'center' }, [
              goods('组件_通用_物品', 100),
              row({ gap: 4 }, [icon('merge', 22), text('文本_数量', 'note', '{num=0}/{max=3}')]),
            ]),
            column({ grow: 1, gap: 4 }, [text('title', 'heading'), text('content', 'note', '', { ink: 'inkSoft', wrap: true })]),
          ]),
        ]),
      ]),
      footer(
        [
          button('获取技能', 'small', '获取'),
          button('分解', 'small', '分解', { shown: 显示分解('true') }),
          button('合成', 'small', '合成', { greys: true }),
          button('装备', 'primary', '学习', { grow: 1, greys: true, shown: 只看('否') }),
        ],
        { gap: 10 },
      ),
    ]),
  ),
  组件_英雄_技能: column({ gap: 4, across: 'center' }, [
    row({ width: 104, height: 104 }, [
      goods('组件_通用_物品', 104, { touchable: false }),
      rectangle('', { line: 5, lineColor: 'brass', corner: 22, pin: -4, shown: 选择框('有') }),
    ]),
    text('组件_名字', 'note', '', { maxWidth: 136, align: 'center' }),
  ]),

  组件_英雄_获取技能: popup('获取途径', { width: 580 }, [
    list('list', 'ui://heroSkillEquip/组件_英雄_获取技能_行', { gap: 10, maxHeight: 480, scroll: 'vertical', pad: [0, 8] }),
  ]),
  组件_英雄_获取技能_行: wayRow([button('按钮_确定', 'small', '前往'), sticker('', '推荐', { shown: 推荐('是') })]),
};
