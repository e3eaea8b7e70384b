import { compileCondition } from '../conditions';
import type { BoxData, ComponentData, LeafData, PlaceData } from '../format';
import { Box } from './Box';
import type { Cell, SizeChanges } from './Cell';
import { Leaf } from './Leaf';

/** Makes the cells that place the children of a component. Controllers that sizes depend on are added to `asked`. */
export function compileLayout(component: ComponentData, asked: Set<number>): Box {
  const { controllers = [], children } = component;

  const changes = ({ when = [] }: PlaceData): SizeChanges =>
    when.map(([condition, change]) => [compileCondition(condition, controllers, asked), change]);

  const leaf = (data: LeafData): Cell => new Leaf(data, changes(data), children[data.child]!);

  const box = (data: BoxData): Box => {
    const shown = data.shown && compileCondition(data.shown, controllers, asked);
    const items = data.items.map((item) => ('items' in item ? box(item) : leaf(item)));
    return new Box(data, changes(data), shown, items);
  };

  return box(component.box);
}
