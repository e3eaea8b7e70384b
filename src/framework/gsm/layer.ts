import { Component, Root } from '../../uikit';

/** An empty layer over the whole screen, which it also covers after the screen has changed its size. */
export function openLayer(name: string, sortingOrder: number): Component {
  const layer = emptyLayer(name, sortingOrder);
  const root = Root.instance;
  const fill = (): void => layer.setSize(root.width, root.height);
  fill();
  root.on('resize', layer, fill);
  return layer;
}

/** One without a size, so that it never takes a touch itself. */
export function emptyLayer(name: string, sortingOrder: number): Component {
  const layer = new Component();
  layer.name = name;
  layer.displayObject!.label = name;
  layer.sortingOrder = sortingOrder;
  return Root.instance.addChild(layer);
}

export function closeLayer(layer: Component): void {
  layer.root?.offAll(layer);
  layer.dispose();
}
