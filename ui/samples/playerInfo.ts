import type { Samples } from '.';

const flags = ['cn', 'jp', 'in', 'id', 'th', 'vn', 'bd', 'la', 'ae', 'tr'] as const;
const flag = (name: 'realm' | (typeof flags)[number]) => ({ flagIcon: `flags/${name}` }) as const;

export default {
  'ui://playerInfo/组件_角色_国旗选择': {
    组件_推荐国旗: flag('realm'),
    listBtn: [
      { title: ['亚洲', 'Asia'], 选中: '是' },
      { title: ['美洲', 'Americas'] },
      { title: ['欧洲', 'Europe'] },
      { title: ['大洋洲', 'Oceania'] },
      { title: ['非洲', 'Africa'] },
    ],
    list: flags.map((name, i) => ({ ...flag(name), 选中: i === 2 ? '是' : '否' })),
  },
  'ui://playerInfo/组件_大洲': { title: ['亚洲', 'Asia'] },
  'ui://playerInfo/组件_国旗': flag('jp'),
} satisfies Samples;
