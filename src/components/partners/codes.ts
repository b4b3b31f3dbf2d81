/** The firms that recommend Brisvale, with the referral codes they hand out. */
const PartnersCodes = {
  Tazel: ['tazel_website', 'tazel_social', 'tazel_box', 'tazel_book'],
  Morvelle: ['mrv_web'],
  Ostrin: ['osr_physical_store', 'osr_online_store', 'osr_newsletter'],
  Pavrin: ['pv_physical_store', 'pv_marketing_channels', 'pv_launch_poster', 'pv_launch_newsletter'],
  Quolby: ['qlb_web'],
}
export type Partner = keyof typeof PartnersCodes

/** The partner who handed out a code, or "". */
export function identifyPartner(code?: string | null): Partner | '' {
  const partners = Object.keys(PartnersCodes) as Partner[]
  return partners.find((partner) => PartnersCodes[partner].includes(code ?? '')) ?? ''
}

/** The partner's code inside what the server keeps of a referral. */
export const referralCode = (referredBy?: string | null) => referredBy?.split(':')[2]

export const isReferredByPavrin = (referredBy?: string | null) => identifyPartner(referralCode(referredBy)) === 'Pavrin'

/** A referral by Tazel may also be kept as the bare code. */
export const isReferredByTazel = (referredBy?: string | null) =>
  identifyPartner(referralCode(referredBy) || referredBy) === 'Tazel'
