/*
 * Finds ordinary functions that worklets capture and use, without running the app. Each source
 * that mentions worklets goes through the worklets plugin, and the captured names are then looked
 * up where the worklet was written. `kindOfName` and `kindOf` call each other to follow a name
 * through variables and imports, from file to file, until they meet a factory, a function or
 * something they can't judge. What remains is collected, printed and turned into the exit code.
 */
import { existsSync, globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type NodePath, transformSync, traverse, types } from '@babel/core'

/**
 * Animations and gestures run beside the script on a phone, in worklets. An ordinary function that is called there ends
 * the app at once. A browser and Node run worklets in the script, so that no other test sees it.
 */

type Kind = 'worklet' | 'function' | 'unknown'
type Scope = NodePath['scope']

/** What worklets may call, and what takes a function back to the script. */
const libraries = /^react-native-(reanimated|worklets|gesture-handler)$/
const backToScript = /^(scheduleOnRN|runOnJS)$/

/**
 * Imports lead to the same files again and again, so a program is kept under its path once it has
 * been transformed.
 */
const programs = new Map<string, NodePath<types.Program> | undefined>()

/** A source file as the bundler for phones gets it: each worklet stands in a factory that is told what it captures. */
function programOf(file: string) {
  if (!programs.has(file)) {
    // With the project's own Babel configuration left out, no other plugin changes the tree. The
    // code isn't generated, as only the tree is read.
    const transformed = transformSync(readFileSync(file, 'utf8'), {
      filename: file,
      configFile: false,
      ast: true,
      code: false,
      parserOpts: { plugins: ['typescript', 'jsx'] },
      plugins: ['react-native-worklets/plugin'],
    })
    if (!transformed?.ast) return
    // The path is kept and not the bare node, because the lookups need its scope. `void` matters:
    // Babel throws if a visitor returns a value, and `set` returns the map.
    traverse(transformed.ast, { Program: (program) => void programs.set(file, program) })
  }
  return programs.get(file)
}

const isFactoryCall = (node: types.Node | null | undefined) =>
  types.isCallExpression(node) && types.isFunctionExpression(node.callee) && !!node.callee.id?.name.endsWith('Factory')

/** Such as `analytics`, a plain object of functions. */
const holdsFunction = (property: types.Node) =>
  types.isObjectMethod(property) || (types.isObjectProperty(property) && types.isFunction(property.value))

function kindOfName(name: string, scope: Scope, file: string): Kind {
  const binding = scope.getBinding(name)
  if (!binding) return 'worklet' // the language's own, such as Math
  const { path } = binding
  if (path.isImportSpecifier()) {
    const source = (path.parent as types.ImportDeclaration).source.value
    if (libraries.test(source)) return 'worklet'
    const target = sourceFile(source, file)
    // An import from a package has no source file here, so it ends as unknown.
    const program = target && programOf(target)
    const { imported } = path.node
    return program && types.isIdentifier(imported) ? kindOfName(imported.name, program.scope, target) : 'unknown'
  }
  // The plugin has already put worklets into factories, so a declaration that still stands as a
  // function is an ordinary one.
  if (path.isFunctionDeclaration()) return 'function'
  return path.isVariableDeclarator() && types.isIdentifier(path.node.id)
    ? kindOf(path.node.init, path.scope, file)
    : 'unknown'
}

function kindOf(value: types.Node | null | undefined, scope: Scope, file: string): Kind {
  if (isFactoryCall(value)) return 'worklet'
  if (types.isFunction(value)) return 'function'
  // One function among the properties is enough, since a worklet that captures the object takes
  // that function along.
  if (types.isObjectExpression(value)) return value.properties.some(holdsFunction) ? 'function' : 'unknown'
  if (types.isIdentifier(value)) return kindOfName(value.name, scope, file)
  // `useCallback` hands back the function it is given, so its first argument decides.
  const isMemo = types.isCallExpression(value) && types.isIdentifier(value.callee, { name: 'useCallback' })
  return isMemo ? kindOf(value.arguments[0], scope, file) : 'unknown'
}

function sourceFile(name: string, from: string) {
  if (!/^(@\/|\.)/.test(name)) return
  const path = name.startsWith('@/') ? join('src', name.slice(2)) : join(from, '..', name)
  // The first that exists wins, in this order. For `./pan` in src/a/b.ts these are src/a/pan.ts,
  // src/a/pan.tsx and src/a/pan/index.ts.
  return [`${path}.ts`, `${path}.tsx`, join(path, 'index.ts')].find((file) => existsSync(file))
}

const problems = new Set<string>()

for (const file of globSync('src/**/*.{ts,tsx}')) {
  if (/\.web\.|\.test\.|\/generated\//.test(file)) continue
  // A cheap look at the text spares the other files the slow transformation.
  if (!/worklet|reanimated|gesture-handler/.test(readFileSync(file, 'utf8'))) continue
  programOf(file)?.traverse({
    CallExpression(factory) {
      if (!isFactoryCall(factory.node)) return
      const settings = factory.findParent((path) => path.isObjectExpression())?.node as
        | types.ObjectExpression
        | undefined
      const runsInScript = settings?.properties.some(
        (each) => types.isObjectProperty(each) && types.isIdentifier(each.key, { name: 'runOnJS' }),
      )
      if (runsInScript) return
      const body = (factory.get('callee') as NodePath<types.FunctionExpression>).get('body')
      // The worklet itself is the first variable in the factory that holds a function; the
      // statements around it are not searched.
      const worklet = body
        .get('body')
        .find((path) => path.isVariableDeclaration() && types.isFunction(path.node.declarations[0]?.init))
      worklet?.traverse({
        Identifier(use) {
          const { name } = use.node
          // Captured names are bound in the factory's own scope. The worklet's parameters, its
          // local variables and globals are bound elsewhere or not at all, and are passed over.
          if (!use.isReferencedIdentifier() || use.scope.getBinding(name)?.scope !== body.scope) return
          // The lookup starts outside the factory: inside it, the name would lead to what the
          // factory was handed, not to the definition.
          const kind = kindOfName(name, factory.scope, file)
          const isCalled = use.key === 'callee'
          const call = use.parentPath?.isCallExpression() ? (use.parent as types.CallExpression) : undefined
          const isHandedOver = use.key === 0 && types.isIdentifier(call?.callee) && backToScript.test(call.callee.name)
          // An ordinary function is a problem however it is used, as in `analytics.track()`, where
          // the object is not itself called. An unknown name is a problem only when called, so
          // reading `offset.value` passes. The first argument of `runOnJS` or `scheduleOnRN` may
          // be anything.
          if (isHandedOver || kind === 'worklet' || (kind === 'unknown' && !isCalled)) return
          problems.add(`${file}: ${name} is no worklet, but one uses it`)
        },
      })
    },
  })
}

console.log([...problems].join('\n'))
process.exitCode = problems.size ? 1 : 0
