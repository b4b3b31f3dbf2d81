/**
 * Every workflow of the app, by module. The app's module map declares its type into this interface, so that
 * the runner knows what each workflow takes and gives without importing one.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the module map
export interface Workflows {}

type Call<F> = F extends (...args: infer A) => infer R ? { args: A; result: R } : never

let modules: Workflows

export const WorkflowRunner = {
  start(map: Workflows) {
    modules = map
  },

  run<M extends keyof Workflows, W extends keyof Workflows[M]>(
    [module, workflow]: readonly [M, W],
    ...args: Call<Workflows[M][W]>['args']
  ): Call<Workflows[M][W]>['result'] {
    const start = modules[module][workflow] as (...args: unknown[]) => Call<Workflows[M][W]>['result']
    return start(...args)
  },
}
