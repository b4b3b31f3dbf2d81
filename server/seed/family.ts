import { createUser } from '../operations/session.ts'
import type { Service } from '../service.ts'

export const demoPassword = 'Brisvale2027'

export const demoAccounts = ['parent@brisvale.test', 'viewer@brisvale.test', 'contributor@brisvale.test']

export async function seedFamily({ db }: Service) {
  for (const email of demoAccounts) createUser(db, { email, password: demoPassword, nickname: email.split('@')[0] })
}
