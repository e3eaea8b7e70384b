/*
 * Compares the types of values that code makes with the types their places ask for, and so finds
 * which message fields get a value and from where. The constructor does all the work: it reads the
 * messages' interfaces, then gathers assignments from all given files, and only then follows
 * values, because a field written as nothing counts as empty only if nothing is assigned to it
 * anywhere. `follow` and `followPart` call each other down through lists, functions and fields,
 * and `note` sorts each origin into `filled` or `empty`, which are complete once the constructor
 * returns.
 */
import {
  isArrayLiteralExpression,
  isArrowFunction,
  isAsExpression,
  isBigIntLiteral,
  isBinaryExpression,
  isBlock,
  isCallExpression,
  isComputedPropertyName,
  isConditionalExpression,
  isElementAccessExpression,
  isFunctionExpression,
  isIdentifier,
  isInterfaceDeclaration,
  isNewExpression,
  isNumericLiteral,
  isObjectLiteralExpression,
  isParenthesizedExpression,
  isPostfixUnaryExpression,
  isPrefixUnaryExpression,
  isPropertyAccessExpression,
  isPropertyAssignment,
  isPropertyDeclaration,
  isReturnStatement,
  isSatisfiesExpression,
  isSpreadElement,
  isStringLiteral,
  isVariableDeclaration,
  SyntaxKind,
} from 'typescript/ast';
import type { Expression, Node, SourceFile } from 'typescript/ast';
import { SignatureKind } from 'typescript/sync';
import type { Symbol as Named, Type } from 'typescript/sync';
import { add, idOf, walk } from './Sources';
import type { Sources, Uses } from './Sources';

/** Types within each other beyond that are those of libraries. */
const DEPTH = 9;
/** Keys that a computed one may stand for; with more it can be any. */
const KEYS = 12;

/**
 * Where code fills in fields of messages, and, apart from that, where it only ever says that there is nothing: 0, false, null or
 * an empty text. It follows objects from where they are made to wherever a message is asked for.
 */
export class Writes {
  /**
   * A field can stand in both maps, filled at one place and empty at another; whoever wants those
   * that are only ever empty has to leave out the names in `filled`.
   */
  readonly filled: Uses = new Map();
  readonly empty: Uses = new Map();

  private readonly messages = new Map<string, Type>();
  private readonly followed = new Set<string>();
  /** Declarations of fields that something is assigned to later. */
  private readonly changed = new Set<string>();
  private readonly noted = new Set<string>();
  private readonly fields = new Map<number, ReadonlyMap<string, Named>>();
  private readonly types = new Map<Named, Type>();
  /**
   * A stored `undefined` means that the type is no list, so `has` decides whether it was asked
   * before.
   */
  private readonly elements = new Map<number, readonly Type[] | undefined>();

  constructor(
    private readonly sources: Sources,
    files: readonly SourceFile[],
    private readonly declaredIn: string,
  ) {
    const names: Node[] = [];
    sources.file(declaredIn).forEachChild((node) => {
      if (isInterfaceDeclaration(node)) names.push(node.name);
    });
    for (const [i, type] of sources.checker.getTypeAtLocation(names).entries())
      this.messages.set((names[i] as { readonly text?: string }).text!, type);
    for (const file of files) this.findAssigned(file);
    for (const file of files) this.followAll(file);
  }

  // ---- What is assigned ----

  private findAssigned(file: SourceFile): void {
    const { checker } = this.sources;
    const targets: Node[] = [];
    const keyed: (readonly [owner: Expression, key: Expression])[] = [];
    walk(file, (node) => {
      const target = changedBy(node);
      if (target && isPropertyAccessExpression(target)) targets.push(target.name);
      if (target && isElementAccessExpression(target)) keyed.push([target.expression, target.argumentExpression]);
      if (isPropertyAssignment(node) && isComputedPropertyName(node.name))
        keyed.push([node.parent as Expression, node.name.expression]);
    });
    if (targets.length)
      for (const [i, symbol] of checker.getSymbolAtLocation(targets).entries()) this.noteChange(symbol, file, targets[i]!);
    // For keys in brackets, the key's type tells which fields may be meant. With a key of type
    // `'gold' | 'level'` both are noted as changed; a plain `string` names none and is passed
    // over.
    for (const [owner, key] of keyed) {
      const names = partsOf(checker.getTypeAtLocation(key)).flatMap((each) => (each.isStringLiteralType() ? [each.value] : []));
      if (names.length > KEYS) continue;
      // An object literal is looked up in the type that its place asks for, so that the key leads
      // to the message's own field; elsewhere the owner's own type serves.
      const type = isObjectLiteralExpression(owner) ? checker.getContextualType(owner) : checker.getTypeAtLocation(owner);
      for (const part of type ? partsOf(type).filter((each) => each.isObjectType()) : [])
        for (const name of names) this.noteChange(checker.getPropertyOfType(part, name), file, owner);
    }
  }

  private noteChange(symbol: Named | undefined, file: SourceFile, node: Node): void {
    // Every declaration is remembered, but only fields of messages go into `filled`. For `const a
    // = { level: 0 }; a.level = 5` the declaration is the property in the literal, so `note` later
    // doesn't take its 0 for nothing.
    for (const declaration of symbol?.declarations ?? []) this.changed.add(idOf(declaration));
    for (const name of this.sources.namesOf(symbol, this.declaredIn)) add(this.filled, name, file, node);
  }

  // ---- What is made ----

  private followAll(file: SourceFile): void {
    const { checker } = this.sources;
    const made: Expression[] = [];
    walk(file, (node) => made.push(...madeIn(node)));
    const all = made.flatMap(outcomes);
    if (!all.length) return;
    const types = checker.getTypeAtLocation(all);
    for (const [i, asked] of this.sources.askedOf(all).entries()) if (asked) this.follow(types[i], asked);
    walk(file, (node) => {
      const list = isCallExpression(node) ? node.arguments : isArrayLiteralExpression(node) ? node.elements : [];
      if (isArrayLiteralExpression(node)) this.followAdded(list);
      // A message in bytes stands behind its name
      const at = list.findIndex((each) => isStringLiteral(each) && this.messages.has(each.text));
      // If `CmdPlayer` is a message, then for `send('CmdPlayer', body)` `at` is 0 and the slice
      // gives the name and `body`. A name at the end of a list leaves `message` undefined, and
      // nothing is followed.
      const [name, message] = at < 0 ? [] : list.slice(at, at + 2);
      if (name && message && isStringLiteral(name)) this.follow(checker.getTypeAtLocation(message), this.messages.get(name.text));
    });
  }

  /** Something new in a list is like what has been there. */
  private followAdded(list: readonly Expression[]): void {
    const { checker } = this.sources;
    // In `[...old, { id: 1 }]` the literal is compared with the element types of `old`, which
    // helps where the list's place itself asks for no type.
    const former = list.filter((each) => isSpreadElement(each)).map(({ expression }) => checker.getTypeAtLocation(expression));
    const known = former.flatMap((type) => this.elementsOf(type) ?? []);
    if (known.length)
      for (const each of list)
        if (!isSpreadElement(each)) for (const type of known) this.follow(checker.getTypeAtLocation(each), type);
  }

  private follow(type: Type | undefined, asked: Type | undefined, depth = 0): void {
    // Equal types have nothing to tell, as the value already is of the type asked for. Starting
    // from 0, types are compared down to depth 9 and dropped at 10.
    if (!type || !asked || type.id === asked.id || depth > DEPTH) return;
    const key = `${type.id} ${asked.id}`;
    if (this.followed.has(key)) return;
    // Marked before going deeper, so that types that contain themselves come to an end.
    this.followed.add(key);
    const targets = partsOf(asked).filter((each) => each.isObjectType());
    for (const source of partsOf(type).filter((each) => each.isObjectType()))
      for (const target of targets) this.followPart(source, target, depth + 1);
  }

  private followPart(source: Type, target: Type, depth: number): void {
    const { checker } = this.sources;
    const [given, wanted] = [this.elementsOf(source), this.elementsOf(target)];
    if (given || wanted) {
      // A tuple asked for has a type for each position, a plain list just one. A given `[A, B]`
      // against `C[]` compares A with C by index, then B with C by way of `?? wanted?.[0]`. If
      // only one side is a list, nothing gets followed.
      for (const [i, each] of (given ?? []).entries()) this.follow(each, wanted?.[i] ?? wanted?.[0], depth);
      return;
    }
    // Functions match by what they return, and just by their first call signature; parameters
    // aren't compared.
    const [made, asked] = [source, target].map((type) => checker.getSignaturesOfType(type, SignatureKind.Call)[0]);
    if (made && asked) {
      this.follow(checker.getReturnTypeOfSignature(made), checker.getReturnTypeOfSignature(asked), depth);
      return;
    }
    const known = this.fieldsOf(target);
    for (const [name, field] of this.fieldsOf(source)) {
      const meant = known.get(name);
      if (!meant || meant.declarations.some((each) => each.path.includes('node_modules'))) continue;
      if (this.note(field, meant)) this.follow(this.typeOf(field), this.typeOf(meant), depth);
    }
  }

  /** Answers whether the field doesn't come from such a message itself. */
  private note(field: Named, meant: Named): boolean {
    const own = new Set(meant.declarations.map(idOf));
    // Declarations of the message's own say nothing about where a value was made. A message passed
    // on unchanged leaves no origins, the answer is false, and its inner types aren't followed
    // either.
    const origins = field.declarations.filter((each) => !own.has(idOf(each)));
    for (const name of this.sources.namesOf(meant, this.declaredIn))
      for (const origin of origins) {
        const id = idOf(origin);
        if (this.noted.has(`${name} ${id}`)) continue;
        this.noted.add(`${name} ${id}`);
        const node: Node | undefined = origin.resolve();
        // Only a property written out with a value of nothing can be empty. A shorthand, a field
        // of another interface or a property in `changed` counts as filled.
        const isNothing = !!node && isPropertyAssignment(node) && saysNothing(node.initializer) && !this.changed.has(id);
        if (node) add(isNothing ? this.empty : this.filled, name, fileOf(node), node);
      }
    return origins.length > 0;
  }

  // ---- Types, asked for once ----

  private fieldsOf(type: Type): ReadonlyMap<string, Named> {
    const known =
      this.fields.get(type.id) ?? new Map(this.sources.checker.getPropertiesOfType(type).map((each) => [each.name, each]));
    this.fields.set(type.id, known);
    return known;
  }

  private typeOf(field: Named): Type {
    const type = this.types.get(field) ?? this.sources.checker.getTypeOfSymbol(field);
    this.types.set(field, type);
    return type;
  }

  private elementsOf(type: Type): readonly Type[] | undefined {
    const { checker } = this.sources;
    if (!this.elements.has(type.id))
      this.elements.set(
        type.id,
        type.isTypeReference() && checker.isArrayLikeType(type) ? checker.getTypeArguments(type) : undefined,
      );
    return this.elements.get(type.id);
  }
}

function fileOf(node: Node): SourceFile {
  let top = node;
  while (top.parent) top = top.parent;
  return top as SourceFile;
}

/**
 * Flattens unions and intersections alike: `A | (B & C)` gives A, B and C, so a field is looked
 * for in each part on its own.
 */
const partsOf = (type: Type): readonly Type[] =>
  type.isUnionType() || type.isIntersectionType() ? type.getTypes().flatMap(partsOf) : [type];

/** What a statement writes to. */
function changedBy(node: Node): Expression | undefined {
  if (isBinaryExpression(node)) {
    const { kind } = node.operatorToken;
    return kind >= SyntaxKind.FirstAssignment && kind <= SyntaxKind.LastAssignment ? node.left : undefined;
  }
  if (isPostfixUnaryExpression(node)) return node.operand;
  if (isPrefixUnaryExpression(node))
    return [SyntaxKind.PlusPlusToken, SyntaxKind.MinusMinusToken].includes(node.operator) ? node.operand : undefined;
  const isAdding = isCallExpression(node) && isPropertyAccessExpression(node.expression);
  // With `message.list.push(x)` the list counts as written to, so that a `list: []` isn't taken
  // for empty.
  return isAdding && /^(push|unshift|splice)$/.test(node.expression.name.text) ? node.expression.expression : undefined;
}

/** Values that go to where a type is asked for. */
function madeIn(node: Node): readonly Expression[] {
  if (isObjectLiteralExpression(node)) return [node];
  if (isCallExpression(node) || isNewExpression(node)) return node.arguments ?? [];
  if (isArrayLiteralExpression(node)) return node.elements.filter((each) => !isSpreadElement(each));
  if (isReturnStatement(node)) return node.expression ? [node.expression] : [];
  // A body in braces gives its values through return statements, which the walk meets by
  // themselves.
  if (isArrowFunction(node)) return isBlock(node.body) ? [] : [node.body];
  if (isVariableDeclaration(node) || isPropertyDeclaration(node)) return node.type && node.initializer ? [node.initializer] : [];
  if (isSatisfiesExpression(node) || isAsExpression(node)) return [node.expression];
  return isBinaryExpression(node) && node.operatorToken.kind === SyntaxKind.EqualsToken ? [node.right] : [];
}

const CHOICES = [SyntaxKind.BarBarToken, SyntaxKind.QuestionQuestionToken, SyntaxKind.AmpersandAmpersandToken];

/** What an expression may come to. */
function outcomes(node: Expression): readonly Expression[] {
  if (isParenthesizedExpression(node)) return outcomes(node.expression);
  if (isConditionalExpression(node)) return [...outcomes(node.whenTrue), ...outcomes(node.whenFalse)];
  // Both sides count, even the left of `&&`. `ready ? (a ?? b) : 0` comes to `a` and `b`, and the
  // 0 is dropped as plain.
  if (isBinaryExpression(node) && CHOICES.includes(node.operatorToken.kind))
    return [...outcomes(node.left), ...outcomes(node.right)];
  const isPlain = isStringLiteral(node) || isNumericLiteral(node) || isArrowFunction(node) || isFunctionExpression(node);
  return isPlain ? [] : [node];
}

function saysNothing(node: Expression): boolean {
  // Goes by what is written alone: a variable that holds 0 isn't looked into, and neither `{}` nor
  // `-0` counts.
  if (isNumericLiteral(node)) return Number(node.text) === 0;
  if (isBigIntLiteral(node)) return node.text === '0n';
  if (isStringLiteral(node)) return !node.text;
  if (isArrayLiteralExpression(node)) return !node.elements.length;
  if (isIdentifier(node)) return node.text === 'undefined';
  return node.kind === SyntaxKind.FalseKeyword || node.kind === SyntaxKind.NullKeyword;
}
