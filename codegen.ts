import type { CodegenConfig } from '@graphql-codegen/cli'

export default {
  schema: 'server/*/*.graphql',
  silent: true,
  ignoreNoDocuments: true,
  generates: {
    // The app: what each operation takes and gives.
    'src/api/generated/': {
      documents: ['src/**/*.{ts,tsx}', '!src/api/generated/**'],
      preset: 'client',
      presetConfig: { fragmentMasking: false },
      config: {
        ...{ documentMode: 'string', useTypeImports: true, enumsAsTypes: true },
        scalars: {
          JSON: 'any',
          PostType: '@/store#TimelinePostType',
          BrisvaleType: '@/store#BrisvaleType',
          SubjectType: '@/store#SubjectType',
          ActivityType: '@/store#ActivityType',
          AccountEventType: '@/store#AccountEventType',
        },
      },
    },
    // The local server: what each resolver is asked and has to answer.
    'server/generated.ts': {
      plugins: ['typescript', 'typescript-resolvers'],
      config: {
        contextType: './context.ts#Context',
        // Records travel as the database keeps them, until their resolvers name the fields.
        defaultMapper: '{T} extends object ? Record<string, any> : {T}',
        makeResolverTypeCallable: true,
        useTypeImports: true,
        enumsAsTypes: true,
        scalars: {
          JSON: 'any',
          PostType: 'string',
          BrisvaleType: 'string',
          SubjectType: 'string',
          ActivityType: 'number',
          AccountEventType: 'string',
        },
      },
    },
  },
} satisfies CodegenConfig
