import path from 'node:path';
import { API } from 'typescript/sync';
import type { Checker, NodeHandle, Program, Symbol as Named, Type } from 'typescript/sync';
import {
  isArrayLiteralExpression,
  isBinaryExpression,
  isBindingElement,
  isCallExpression,
  isCaseClause,
  isEnumDeclaration,
  isEnumMember,
  isIdentifier,
  isInterfaceDeclaration,
  isObjectBindingPattern,
  isPropertyAccessExpression,
  isPropertySignatureDeclaration,
  SyntaxKind,
} from 'typescript/ast';
import type { Expression, Identifier, Node, ObjectBindingPattern, SourceFile } from 'typescript/ast';
import { root } from '../../tools/paths';

/** Places in sources, by what is there, such as "CmdPlayer.level". */
export type Uses = Map<string, string[]>;

/** From the root of the repository; the compiler writes its paths with slashes everywhere. */
const placeOf = (file: string): string => path.relative(root, file).replaceAll(path.sep, '/');

/** What the compiler knows of the game's sources, without their tests. */
export class Sources {
  private readonly api = new API({ cwd: root });
  private readonly program: Program;
  readonly checker: Checker;
  private readonly names = new Map<string, string | undefined>();
  private readonly folders = new Map<string, readonly SourceFile[]>();

  constructor() {
    const [project] = this.api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
    this.program = project!.program;
    this.checker = project!.checker;
  }

  close(): void {
    this.api.close();
  }

  file(name: string): SourceFile {
    return this.program.getSourceFile(path.resolve(root, name))!;
  }

  filesIn(folder: string): readonly SourceFile[] {
    const isMeant = (name: string): boolean => placeOf(name).startsWith(`${folder}/`) && !/\.(test|tour)\.ts$/.test(name);
    const files =
      this.folders.get(folder) ??
      this.program
        .getSourceFileNames()
        .filter(isMeant)
        .map((name) => this.file(name));
    this.folders.set(folder, files);
    return files;
  }

  /** The types that their places ask of some expressions. */
  askedOf(nodes: readonly Expression[]): (Type | undefined)[] {
    return this.api.batch(...nodes.map((node) => this.checker.getContextualType.gen(node)));
  }

  /** Names of the fields or members that a symbol stands for, as far as they are declared there. */
  namesOf(symbol: Named | undefined, declaredIn: string): string[] {
    // Where file names ignore case, the compiler knows them in small letters
    const isThere = (each: NodeHandle): boolean => each.path.toLowerCase().includes(declaredIn.toLowerCase());
    return (symbol?.declarations ?? []).flatMap((each) => (isThere(each) ? (this.nameOf(each) ?? []) : []));
  }

  private nameOf(declaration: NodeHandle): string | undefined {
    const id = idOf(declaration);
    if (!this.names.has(id)) this.names.set(id, ownedName(declaration.resolve()));
    return this.names.get(id);
  }

  /** Where code looks at fields that are declared there. */
  reads(files: readonly SourceFile[], declaredIn: string): Uses {
    return this.find(files, declaredIn, (node) => !isAssigned(node));
  }

  /** Where the members of enums that are declared there go on from, and aren't just compared with something. */
  tells(files: readonly SourceFile[], declaredIn: string): Uses {
    return this.find(files, declaredIn, goesOn, true);
  }

  private find(files: readonly SourceFile[], declaredIn: string, counts: (node: Node) => boolean, byName = false): Uses {
    const uses: Uses = new Map();
    for (const file of files) {
      const names: Identifier[] = [];
      const patterns: ObjectBindingPattern[] = [];
      walk(file, (node) => {
        if (isPropertyAccessExpression(node) && isIdentifier(node.name) && counts(node)) names.push(node.name);
        if (isObjectBindingPattern(node)) patterns.push(node);
      });
      const note = (symbol: Named | undefined, node: Node): void => {
        for (const name of this.namesOf(symbol, declaredIn)) add(uses, name, file, node);
      };
      if (names.length) for (const [i, symbol] of this.checker.getSymbolAtLocation(names).entries()) note(symbol, names[i]!);
      if (!patterns.length) continue;
      for (const [i, type] of this.checker.getTypeAtLocation(patterns).entries())
        for (const { name, propertyName = name } of patterns[i]!.elements) {
          if (!propertyName || !isIdentifier(propertyName)) continue;
          const symbol = this.checker.getPropertyOfType(type, propertyName.text);
          if (!byName) note(symbol, propertyName);
          else if (this.namesOf(symbol, declaredIn).length)
            for (const use of usesOf(file, name)) if (counts(use)) note(symbol, use);
        }
    }
    return uses;
  }
}

export const idOf = ({ index, path: file }: NodeHandle): string => `${file} ${index}`;

function ownedName(node: Node | undefined): string | undefined {
  if (!node || !(isPropertySignatureDeclaration(node) || isEnumMember(node)) || !isIdentifier(node.name)) return undefined;
  const owner = node.parent;
  return isInterfaceDeclaration(owner) || isEnumDeclaration(owner) ? `${owner.name.text}.${node.name.text}` : undefined;
}

export function walk(node: Node, visit: (node: Node) => void): void {
  visit(node);
  node.forEachChild((child) => walk(child, visit));
}

/** The first places are enough, and finding lines takes long. */
const NOTED = 2;

export function add(uses: Uses, name: string, file: SourceFile, node: Node): void {
  const places = uses.get(name) ?? [];
  uses.set(name, places);
  if (places.length < NOTED) places.push(`${placeOf(file.fileName)}:${lineOf(file, node)}`);
}

function lineOf({ text }: SourceFile, { end }: Node): number {
  let line = 1;
  for (let at = text.indexOf('\n'); at >= 0 && at < end; at = text.indexOf('\n', at + 1)) line++;
  return line;
}

function isAssigned(node: Node): boolean {
  const { parent } = node;
  return isBinaryExpression(parent) && parent.left === node && parent.operatorToken.kind === SyntaxKind.EqualsToken;
}

const COMPARISONS = new Set([
  SyntaxKind.EqualsEqualsEqualsToken,
  SyntaxKind.ExclamationEqualsEqualsToken,
  SyntaxKind.LessThanToken,
  SyntaxKind.LessThanEqualsToken,
  SyntaxKind.GreaterThanToken,
  SyntaxKind.GreaterThanEqualsToken,
]);

const asks = (node: Node): boolean => isPropertyAccessExpression(node) && /^(includes|has|get)$/.test(node.name.text);

/** Whether a value goes on from there; otherwise it is only compared with others. */
function goesOn({ parent }: Node): boolean {
  if (isBinaryExpression(parent)) return !COMPARISONS.has(parent.operatorToken.kind);
  if (isArrayLiteralExpression(parent)) return !asks(parent.parent);
  return !isCaseClause(parent) && !(isCallExpression(parent) && asks(parent.expression));
}

/** Where a file uses a variable, by its name alone. */
function usesOf(file: SourceFile, name: Node | undefined): Node[] {
  const uses: Node[] = [];
  if (!name || !isIdentifier(name)) return uses;
  walk(file, (node) => {
    if (!isIdentifier(node) || node.text !== name.text || isBindingElement(node.parent)) return;
    if (!isPropertyAccessExpression(node.parent) || node.parent.name !== node) uses.push(node);
  });
  return uses;
}
