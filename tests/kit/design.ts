import type { BoxData, ChildData, ComponentData, LeafData, PlaceData } from '../../src/uikit/format';

/** A child together with its place, or a box of such. */
export interface Designed {
  readonly place: Partial<LeafData> | Partial<BoxData>;
  readonly child?: ChildData;
  readonly items?: Designed[];
}

type Looks = Partial<ChildData> & { name?: string };

/** A component of fixed size that draws nothing. */
export const block = (width: number, height: number, place: PlaceData = {}, looks: Looks = {}): Designed =>
  child({ kind: 'part', body: design(row([], { width, height })), ...looks } as ChildData, place);

export const child = (data: ChildData, place: PlaceData = {}): Designed => ({ child: data, place });

export const row = (items: Designed[], place: Partial<BoxData> = {}): Designed => ({ items, place: { flow: 'row', ...place } });
export const column = (items: Designed[], place: Partial<BoxData> = {}): Designed => ({
  items,
  place: { flow: 'column', ...place },
});

/** The design of a component as the build of the views writes it, with its children in the order of the boxes. */
export function design(box: Designed, more: Partial<ComponentData> = {}): ComponentData {
  const children: ChildData[] = [];
  const flatten = ({ place, child: data, items }: Designed): BoxData | LeafData => {
    if (data) return { ...place, child: children.push(data) - 1 };
    return { ...place, items: items!.map(flatten) } as BoxData;
  };
  const data = { children, box: flatten(box) as BoxData, ...more };
  return data;
}
