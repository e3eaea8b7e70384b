import { defaultFilterVert, Filter, GlProgram, Matrix, RenderTexture } from 'pixi.js';
import type { Container } from 'pixi.js';
import { stage } from '../../src/engine';
import { Root } from '../../src/uikit';

/** Colours whatever isn't transparent in a number, and leaves all else. */
const FRAGMENT = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform float uNumber;
void main() {
  float isSeen = step(0.5, texture(uTexture, vTextureCoord).a);
  finalColor = isSeen * vec4(mod(uNumber, 256.0) / 255.0, floor(uNumber / 256.0) / 255.0, 0.0, 1.0);
}`;

const program = new GlProgram({ vertex: defaultFilterVert, fragment: FRAGMENT });

const painter = (number: number): Filter =>
  new Filter({ glProgram: program, resources: { numbers: { uNumber: { value: number, type: 'f32' } } } });

/** Draws the screen once with a colour for each of these nodes, and answers which of them is the foremost at a place. */
export function silhouettes<N extends Container>(nodes: readonly N[]): (x: number, y: number) => N | undefined {
  const numbers = new Map<Container, number>(nodes.map((node, i) => [node, i + 1]));
  const around = new Set<Container>();
  for (const node of nodes) for (let each = node.parent; each; each = each.parent) around.add(each);
  const painted: [Container, readonly Filter[]][] = [];
  const paint = (node: Container): void => {
    if (!node.visible) return;
    if (around.has(node) && !numbers.has(node)) return node.children.forEach(paint);
    painted.push([node, node.filters ?? []]);
    node.filters = painter(numbers.get(node) ?? 0);
  };
  const container = Root.instance.displayObject!;
  paint(container);
  const { height, width } = stage;
  const target = RenderTexture.create({ width, height, resolution: 1 });
  const renderer = stage.renderer!;
  renderer.render({ container, target, transform: new Matrix(), clear: true });
  const { pixels } = renderer.extract.pixels({ target, resolution: 1 });
  target.destroy(true);
  for (const [node, filters] of painted) node.filters = [...filters];
  return (x, y) => {
    const at = 4 * (Math.floor(y) * width + Math.floor(x));
    return nodes[pixels[at]! + 256 * pixels[at + 1]! - 1];
  };
}
