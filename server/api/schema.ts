import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { buildASTSchema, type GraphQLObjectType, type GraphQLSchema, isObjectType, parse } from 'graphql'
import { noteAchievements } from '../achievements/reach.ts'
import type { Context } from '../context.ts'
import { forgetFreedFiles } from '../data/cleanup.ts'
import { operations } from './operations.ts'
import { rights } from './rights.ts'

const definitions = globSync(join(import.meta.dirname, '../*/*.graphql'))
  .sort()
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n')

/**
 * The schema with what answers it. Every operation passes its rule in the rights table first. What it changes is changed
 * at once or, when it throws, not at all; only after an `await` it has to see to that itself. After a change it is seen
 * what the caller has reached by it.
 */
export function createSchema(): GraphQLSchema {
  const schema = buildASTSchema(parse(definitions))

  for (const resolvers of operations) {
    for (const [typeName, fields] of Object.entries(resolvers)) {
      const type = schema.getType(typeName)
      if (!isObjectType(type)) throw new Error(`The schema has no type ${typeName}`)
      for (const [name, resolver] of Object.entries(fields as object)) {
        const field = type.getFields()[name]
        if (!field) throw new Error(`The schema has no field ${typeName}.${name}`)
        if (typeof resolver === 'function') field.resolve = resolver
        else Object.assign(field, resolver)
      }
    }
  }

  guard(schema.getQueryType(), 'resolve')
  guard(schema.getMutationType(), 'resolve')
  guard(schema.getSubscriptionType(), 'subscribe')
  return schema
}

function guard(type: GraphQLObjectType | null | undefined, step: 'resolve' | 'subscribe') {
  const isChange = type?.name === 'Mutation'
  for (const field of Object.values(type?.getFields() ?? {})) {
    const answer = field[step]
    const rule = rights[field.name as keyof typeof rights]
    if (!answer || !rule) throw new Error(`${field.name} has no ${answer ? 'rule' : 'answer'}`)
    field[step] = (parent, args, context: Context, info) =>
      context.db.atOnce(() => {
        rule(args, context)
        const result = answer(parent, args, context, info)
        if (isChange) forgetFreedFiles(context.db)
        if (isChange && context.user) noteAchievements(context, context.user.uid)
        return result
      })
  }
}
