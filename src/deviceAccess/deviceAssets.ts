import { permissions } from '@/platform/device/permissions'
import { files } from '@/platform/files'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { crashReporter } from '@/platform/services/crashReporter'
import { type Coordinates, nameOfPlace } from '@/platform/services/geocoder'

/** Completes a photo or video of the device: its file, and the name of the place where it was taken. */
export async function appendAssetDetails<Asset extends { id: string; uri?: string }>(asset: Asset) {
  try {
    const { localUri, location } = await photoLibrary.details(asset)
    const { latitude, longitude } = location ?? {}
    const place = latitude && longitude ? await convertCoordsToAdress({ latitude, longitude }) : ''
    return { ...asset, localUri, location: place }
  } catch (error) {
    report('appendAssetDetails', error)
    return null
  }
}

/** Adds the size of a file in bytes. */
export async function appendFileInfo<File extends { uri: string }>(file: File) {
  const info = await files.info(file.uri)
  return { ...file, fileSize: info?.size ?? 0 }
}

/** The names of places that were asked for, by where they are to a hundred metres. */
const knownPlaces = new Map<string, Promise<string>>()

/**
 * The name of a place, or the empty text where it has none or the device may not tell. The photos of a morning at home
 * ask once: systems refuse who asks too often.
 */
async function convertCoordsToAdress({ latitude, longitude }: Coordinates): Promise<string> {
  const around = `${latitude.toFixed(3)} ${longitude.toFixed(3)}`
  const asked = knownPlaces.get(around) ?? askForPlace({ latitude, longitude })
  knownPlaces.set(around, asked)
  const name = await asked
  if (!name) knownPlaces.delete(around)
  return name
}

async function askForPlace(coordinates: Coordinates) {
  try {
    const isAllowed = async () => (await permissions.check('location')).status === 'granted'
    if (!(await isAllowed())) await permissions.request('location')
    if (!(await isAllowed())) return ''
    const place = await nameOfPlace(coordinates)
    return [place?.city || place?.subregion, place?.region].filter(Boolean).join(', ')
  } catch (error) {
    report('convertCoordsToAdress', error)
    return ''
  }
}

const report = (where: string, error: unknown) => crashReporter.message(`${where}: ${error}`, 'debug')
