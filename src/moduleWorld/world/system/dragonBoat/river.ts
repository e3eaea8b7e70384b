import { Component, Graph } from '../../../../uikit';
import { zorderRiver } from '../../layers';
import type { Course } from './Course';
import type { SystemWorldDragonBoat } from './SystemWorldDragonBoat';

/** From bank to bank: how wide, and in what colour. They are those of the lakes. */
const WATER = [
  [190, '#c9b07c'],
  [176, '#7ed4e9'],
  [140, '#4daedc'],
] as const;
const CORNER = 80;

/** Water all around the map, on which the boats go. */
export function drawRiver(system: SystemWorldDragonBoat, { left, top }: Course): void {
  const { mapHight, mapWidth } = system.ecs;
  const layer = system.createGComponent(zorderRiver, 'river');
  layer.touchable = false;
  const home = layer.addChild(new Component());
  for (const [width, color] of WATER) {
    const graph = home.addChild(new Graph());
    graph.setXY(left - width / 2, top - width / 2);
    graph.setSize(mapWidth - 2 * left + width, mapHight - 2 * top + width);
    graph.draw({ line: width, lineColor: color, corner: CORNER + width / 2 });
  }
}
