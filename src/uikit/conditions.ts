import { complain } from '../engine';
import type { Controller } from './Controller';
import type { ConditionData, ControllerData } from './format';

/** Holds or not, as the controllers of a component stand. */
export type Condition = (controllers: readonly Controller[]) => boolean;

/** The condition with its names looked up once; the controllers that it asks are added to `asked` by their indices. */
export function compileCondition(data: ConditionData, controllers: readonly ControllerData[], asked: Set<number>): Condition {
  if ('all' in data) {
    const parts = data.all.map((part) => compileCondition(part, controllers, asked));
    return (current) => parts.every((part) => part(current));
  }
  if ('any' in data) {
    const parts = data.any.map((part) => compileCondition(part, controllers, asked));
    return (current) => parts.some((part) => part(current));
  }
  const index = controllers.findIndex((controller) => controller.name === data.of);
  if (index < 0) {
    complain(`A condition asks for the controller "${data.of}", which its component lacks`);
    return () => false;
  }
  asked.add(index);
  const holding = controllers[index]!.pages.map((page) => data.is.includes(page));
  return (current) => holding[current[index]!.selectedIndex] ?? false;
}
