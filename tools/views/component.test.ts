/*
 * Gives small pieces and views to `translate` and compares the component that comes out with what
 * is expected. `made` returns the component together with the faults, so the same helper serves
 * the tests of good input and the table of complaints at the end. Many expectations are indexes
 * into the flat list of children, in which the skin of a box takes a place of its own before the
 * box's content.
 */
import { expect, it } from 'vitest';
import type { ChildData, PartChild } from '../../src/uikit/format';
import { column, icon, list, pages, part, row, skin, text, view } from '../../ui/language';
import type { Piece, View } from '../../ui/language';
import { translate } from './component';

/** The component as the client reads it, and what was wrong with it. */
function made(source: Piece | View) {
  // A fault about a child gets its name in front, as in "图: The mask…".
  const faults: string[] = [];
  const component = translate(source, (text, child) => faults.push(child ? `${child}: ${text}` : text));
  // The way through JSON drops properties that are undefined, as happens when a package is
  // written.
  return { component: JSON.parse(JSON.stringify(component)) as typeof component, faults };
}

/**
 * Skins and pictures mostly have no name here, so they are told apart by what they show.
 */
const nameOf = (child: ChildData): string => child.name ?? child.skin ?? child.picture ?? child.kind;

/**
 * Shared on purpose: pieces that ask this one constant ask the same controller. 已领取 has the index
 * 1, which is the `start` expected below.
 */
const 状态 = pages('状态', '未领取', '已领取');

it('lays all children flat in drawing order, each skin below what stands on it', () => {
  const { component } = made(
    column({ skin: 'panel.board' }, [
      text('标题', 'title'),
      row({ skin: 'card.normal', shown: 状态('未领取') }, [icon('gold', 30), text('数量', 'number')]),
      text('说明', 'note'),
    ]),
  );
  expect(component.children.map(nameOf)).toEqual(['panel.board', '标题', 'card.normal', 'icons/gold', '数量', '说明']);
  // 标题 stands on the board at index 0 and 数量 on the card at 2. 说明 comes after the inner row is
  // closed, so it is on 0 again.
  expect(component.children.map((child) => (child.kind === 'text' ? child.on : null))).toEqual([null, 0, null, null, 2, 0]);
  expect(component.box).toMatchObject({
    skin: 0,
    items: [{ child: 1 }, { skin: 2, shown: { of: '状态', is: ['未领取'] }, items: [{ child: 3 }, { child: 4 }] }, { child: 5 }],
  });
});

it('tells the texts of a part on which skin of the view around it they stand', () => {
  const { component } = made(row({ skin: 'panel.titleBar' }, [part('标签', row([text('', 'note', '钻石')]))]));
  // The part has a list of children of its own, in which an index of the outer view would mean
  // something else, so the skin is handed in by name.
  expect(component.children[1]).toMatchObject({ kind: 'part', body: { children: [{ kind: 'text', on: 'panel.titleBar' }] } });
});

it('gives a component the controllers that its own pieces ask, and parts theirs', () => {
  const 勾选 = pages('勾选', 'no', 'yes');
  const { component } = made(
    view(
      { start: [状态('已领取')] },
      row([part('按钮', row([icon('check', 30, { shown: 勾选('yes') })])), text('', 'note', '', { shown: 状态('已领取') })]),
    ),
  );
  // 勾选 is asked only inside the part and must not appear here, nor may 状态 have `leads`, since the
  // part doesn't ask it.
  expect(component.controllers).toEqual([{ name: '状态', pages: ['未领取', '已领取'], start: 1 }]);
  expect(component.children[0]).toMatchObject({ body: { controllers: [{ name: '勾选', pages: ['no', 'yes'] }] } });
});

it('lets parts follow a controller that the view around them asks too, however deep they lie', () => {
  const inner = part('箭头', row([icon('right', 30, { shown: 状态('已领取') })]));
  const { component } = made(
    view(
      { start: [状态('已领取')] },
      row([text('', 'note', '', { shown: 状态('未领取') }), part('按钮', row({ press: 'card' }, [inner]))]),
    ),
  );
  const button = (component.children[1] as PartChild).body;
  // The text is child 0 and the button child 1, so the view leads 1.
  expect(component.controllers).toEqual([{ name: '状态', pages: ['未领取', '已领取'], start: 1, leads: [1] }]);
  // The button asks 状态 nowhere itself, but has to pass it on to the arrow. Its pressable skin is
  // child 0, which makes the arrow child 1.
  expect(button.controllers).toMatchObject([{ name: 'button' }, { name: '状态', start: 1, leads: [1] }]);
  expect(button.children[1]).toMatchObject({ body: { controllers: [{ name: '状态', start: 1 }] } });
});

it('paints what is pressed in all states that the theme has', () => {
  const { component } = made(row({ press: 'card' }, [text('title', 'label')]));
  expect(component).toMatchObject({ as: { kind: 'button' }, controllers: [{ name: 'button' }] });
  // For `down` the skin "card.pressed" would come first; the expected "card.selected" is the
  // second choice.
  expect(component.children[0]).toMatchObject({
    skin: 'card.normal',
    when: [
      [{ is: ['down'] }, { skin: 'card.selected' }],
      [{ is: ['selected'] }, { skin: 'card.selected' }],
      [{ is: ['disabled'] }, { skin: 'card.disabled' }],
    ],
  });
});

it('keeps the proportions of skins that can not be stretched', () => {
  const { component } = made(
    row([row({ skin: 'rank.1' }, []), skin('', 'rank.1', { height: 32 }), skin('', 'rank.1', { pin: 0 }), skin('', 'divider')]),
  );
  // The skin measures 60 by 64. A height of 32 is half of that, so the width becomes 30. A pin of
  // 0 holds all four edges, so the third gets its size from the box instead.
  expect(component.box.items).toMatchObject([{ width: 60, height: 64 }, { width: 30, height: 32 }, { pin: { left: 0 } }, {}]);
  expect(component.box.items[2]).not.toHaveProperty('width');
  expect(component.box.items[3]).not.toHaveProperty('width');
});

it('moves children by their names, around their middle', () => {
  const { component } = made(
    view(
      { moves: { t0: [{ of: '箱子', ms: 300, scale: [0, 1], page: 状态('已领取') }, { mark: 'playSound' }] } },
      row([icon('gift', 80, { name: '箱子' })]),
    ),
  );
  // The name has become the index of the child, and the condition a pair of controller and page.
  expect(component.moves).toEqual({
    t0: [{ of: 0, ms: 300, scale: [0, 1], page: ['状态', '已领取'] }, { mark: 'playSound' }],
  });
  expect(component.children[0]).toMatchObject({ pivot: [0.5, 0.5] });
  // Nothing but the move asks 状态, which is enough for the component to have it.
  expect(component.controllers).toHaveLength(1);
});

it('writes custom data as code reads it', () => {
  const { component } = made(
    row([skin('', 'divider', { data: 'gold' }), list('list', 'ui://common/组件_通用_物品', { data: { textScale: 1.5 } })]),
  );
  // Text stays as it is, while an object gets the key `jsonData` before its own.
  expect(component.children.map(({ data }) => data)).toEqual(['gold', '{"jsonData":1,"textScale":1.5}']);
});

// Each source has to give exactly this one fault. The casts are needed where a name is wrong on
// purpose.
it.each<[string, Piece | View, string]>([
  [
    'a controller with other pages',
    row([text('', 'note', '', { shown: 状态('已领取') }), text('', 'note', '', { shown: pages('状态', '是', '否')('否') })]),
    'Controller "状态" has two sets of pages: 未领取, 已领取 and 是, 否',
  ],
  [
    'a move of nothing',
    view({ moves: { t0: [{ of: '箱子' as never }] } }, row([])),
    'A move is about "箱子", which isn\'t there',
  ],
  [
    'a mask of nothing inside a part',
    row([part('图', view({ mask: '形状' as never }, row([])))]),
    '图: The mask is about "形状", which isn\'t there',
  ],
])('complains about %s', (_, source, fault) => expect(made(source).faults).toEqual([fault]));
