import { readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from '../paths';
import type { Complain } from './component';
import type { PackageSource } from './sources';

interface Problem {
  file: string;
  view?: string;
  child?: string;
  text: string;
}

/** Collects what is wrong in the views, so that all of it is told at once and with its place. */
export class Problems {
  private readonly found: Problem[] = [];
  private sources: readonly PackageSource[] = [];

  /** Tells in which files the views stand. */
  know(sources: readonly PackageSource[]): void {
    this.sources = sources;
  }

  readonly inFile = (file: string, text: string): void => void this.found.push({ file, text });

  /** Complains about one view and its children. */
  of(packageName: string, view: string): Complain {
    return (text, child) => {
      const source = this.sources.find(({ name }) => name === packageName);
      this.found.push({ file: source?.items.get(view)?.file ?? `ui/${packageName}`, view, child, text });
    };
  }

  /** One line each: "ui/bag.ts:12 组件_背包 › list: ...". */
  list(): string[] {
    const lines = this.found.map(({ file, view, child, text }) => {
      const place = view ? ` ${view}${child ? ` › ${child}` : ''}` : '';
      return `${file}${view ? lineOf(file, view, child) : ''}${place}: ${text}`;
    });
    return [...new Set(lines)];
  }
}

/** Views don't know their lines, so their names are looked up in the file; a child of a block has the line of its view. */
function lineOf(file: string, view: string, child = ''): string {
  let lines: string[];
  try {
    lines = readFileSync(path.join(root, file), 'utf8').split('\n');
  } catch {
    return '';
  }
  const key = new RegExp(`^\\s*['"]?${view.replaceAll(/[\\^$.*+?()[\]{}|]/g, '\\$&')}['"]?\\s*:`, 'u');
  const first = lines.findIndex((line) => key.test(line));
  if (first < 0) return '';
  const name = child.split(' › ').at(-1);
  const length = lines.slice(first + 1).findIndex((line) => /^ {2}\S.*:/.test(line));
  const inside = lines.slice(first, length < 0 ? undefined : first + 1 + length);
  const offset = name ? inside.findIndex((line) => line.includes(`'${name}'`)) : 0;
  return `:${first + 1 + Math.max(offset, 0)}`;
}
