import { convertMBtoGB } from '@/formats/units'
import { writtenNumber } from '@/localization/translate'

/** How much of the storage is used, in words and numbers. Both sizes are megabytes. */
export function storageLine(used: number, all: number) {
  const percentage = percentageOf(used, all)
  const gigabytes = convertMBtoGB(all)
  const memory = gigabytes < 1 ? writtenNumber(gigabytes, 1) : String(Math.round(gigabytes))
  return { percentage, memory, isFull: percentage >= 100, isNearlyFull: percentage > 80 }
}

/** Only what is full may read as 100, and what is used never as nothing. */
function percentageOf(used: number, all: number) {
  if (!used && !all) return 0
  const share = Math.max(0.1, (used / all) * 100)
  if (share > 98) return Math.floor(share)
  return share < 0.95 ? Math.round(share * 10) / 10 : Math.round(share)
}
