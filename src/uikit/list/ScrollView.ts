import { Graphics } from 'pixi.js';
import type { Container } from 'pixi.js';
import type { Component } from '../Component';
import { createObject } from '../create';
import type { ScrollData } from '../format';
import type { Glide } from './Glide';
import { ScrollBar } from './ScrollBar';

/** What is seen of a scroll pane: its content within the edges, a header and footer beyond its ends, and a bar. */
export class ScrollView {
  readonly header: Component | undefined;
  readonly footer: Component | undefined;
  width = 0;
  height = 0;

  private readonly bar: ScrollBar | undefined;
  /** Mask of the content, made when something first doesn't fit. */
  private edge: Graphics | undefined;
  private edgeWidth = 0;
  private edgeHeight = 0;
  private cut = false;

  constructor(
    private readonly owner: Component,
    data: ScrollData,
    private readonly content: Container,
  ) {
    if (data.bar) this.bar = new ScrollBar(owner.displayObject!, data.way === 'horizontal');
    this.header = this.makeEnd(data.header);
    this.footer = this.makeEnd(data.footer);
  }

  /** Size of the content, in a view of this width. */
  resize(width: number, height: number, viewWidth: number): void {
    this.width = width;
    this.height = height;
    const { header, footer } = this;
    const above = header?.naturalHeight(viewWidth) ?? 0;
    header?.lay(0, -above, viewWidth, above);
    footer?.lay(0, height, viewWidth, footer.naturalHeight(viewWidth));
  }

  draw(x: Glide, y: Glide, main: Glide): void {
    this.content.position.set(-x.position, -y.position);
    this.cutAt(x.view, y.view, this.width > x.view || this.height > y.view || x.position !== 0 || y.position !== 0);
    if (this.header) this.header.visible = y.position < 0;
    if (this.footer) this.footer.visible = y.position > Math.max(0, this.height - y.view);
    this.bar?.show(main, x.view, y.view);
  }

  entered(): void {
    this.header?.entered();
    this.footer?.entered();
  }

  left(): void {
    this.header?.left();
    this.footer?.left();
  }

  dispose(): void {
    this.header?.dispose();
    this.footer?.dispose();
    this.bar?.dispose();
  }

  /** Mask and render group cost draw calls, so only what doesn't fit has them. */
  private cutAt(width: number, height: number, cut: boolean): void {
    if (cut && (this.edgeWidth !== width || this.edgeHeight !== height)) {
      this.edge ??= this.owner.displayObject!.addChild(new Graphics());
      this.edge.clear().rect(0, 0, width, height).fill(0xffffff);
      this.edgeWidth = width;
      this.edgeHeight = height;
    }
    if (cut === this.cut) return;
    this.cut = this.edge!.visible = cut;
    this.content.mask = cut ? this.edge! : null;
    // Not the content itself: far down a long list its places would lose their fractions on the graphics card
    if (cut) this.owner.displayObject!.isRenderGroup = true;
  }

  /** It belongs to the owner without being one of its children, which may be items of a list. */
  private makeEnd(address: string | undefined): Component | undefined {
    const made = address ? (createObject(address) as Component | undefined) : undefined;
    if (!made) return undefined;
    made.parent = this.owner;
    made.visible = false;
    this.content.addChild(made.displayObject!);
    return made;
  }
}
