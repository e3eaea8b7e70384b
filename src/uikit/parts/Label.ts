import { Component } from '../Component';

/** A component whose text and icon are those of its children "title" and "icon". */
// oxlint-disable-next-line typescript/no-explicit-any
export class Label<V = any> extends Component<V> {
  override get text(): string {
    return this.getChild('title')?.text ?? '';
  }
  override set text(text: string | number) {
    const title = this.getChild('title');
    if (title) title.text = text;
  }

  override get icon(): string {
    return this.getChild('icon')?.icon ?? '';
  }
  override set icon(address: string) {
    const icon = this.getChild('icon');
    if (icon) icon.icon = address;
  }
}
