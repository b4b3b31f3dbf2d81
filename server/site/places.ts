import type { IncomingMessage, ServerResponse } from 'node:http'
import { places as photographed } from '../seed/painting/album/phone/shot.ts'

/** Where the sample family has been, and places that most people know. */
const places = `
  Gull Bay
  Hopper’s Farm
  Jumble Barn
  Lindow Zoo
  St. Agnes Hospital
  Tinker’s Hill
  Willow Park
  Amsterdam, Netherlands
  Athens, Greece
  Barcelona, Spain
  Berlin, Germany
  Bordeaux, France
  Boston, MA, USA
  Brighton Beach, Brighton, UK
  Brussels, Belgium
  Cape Town, South Africa
  Central Park, New York, NY, USA
  Chicago, IL, USA
  Copenhagen, Denmark
  Dublin, Ireland
  Edinburgh, UK
  Eiffel Tower, Paris, France
  Golden Gate Park, San Francisco, CA, USA
  Haifa, Israel
  Hyde Park, London, UK
  Jerusalem, Israel
  Kharkiv, Ukraine
  Kyiv, Ukraine
  Lake Garda, Italy
  Lisbon, Portugal
  London, UK
  London Zoo, London, UK
  Los Angeles, CA, USA
  Luxembourg Gardens, Paris, France
  Lviv, Ukraine
  Lyon, France
  Marseille, France
  Melbourne, Australia
  Montréal, Canada
  Munich, Germany
  New York, NY, USA
  Nice, France
  Odesa, Ukraine
  Oslo, Norway
  Paris, France
  Paris, TX, USA
  Prague, Czechia
  Rome, Italy
  San Francisco, CA, USA
  São Paulo, Brazil
  Stockholm, Sweden
  Strasbourg, France
  Sydney, Australia
  Tel Aviv-Yafo, Israel
  Tokyo, Japan
  Toronto, Canada
  Vienna, Austria
  Warsaw, Poland
  Zürich, Switzerland`
  .trim()
  .split(/\n\s*/)

const shown = 5

const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[^\p{L}\p{N}\s]/gu, '')
    .toLowerCase()
    .trim()

/** Places in which each word that was typed begins one of theirs, those that begin with the text first. */
export function placesFor(typed: string): string[] {
  const text = plain(typed)
  if (!text) return []
  const fits = (place: string) => text.split(/\s+/).every((word) => ` ${plain(place)}`.includes(` ${word}`))
  const isFirst = (place: string) => Number(plain(place).startsWith(text))
  return places
    .filter(fits)
    .sort((a, b) => isFirst(b) - isFirst(a))
    .slice(0, shown)
}

/** The place of the sample photos that lies around a point, if there is one. */
function placeAt(latitude: number, longitude: number) {
  const near = 0.1
  const found = Object.values(photographed).find(
    (place) => Math.hypot(place.latitude - latitude, place.longitude - longitude) < near,
  )
  return found && { city: found.city, subregion: null, region: found.region }
}

/** Answers as the places service does, for a few places only. */
export function answerPlaces(_: IncomingMessage, response: ServerResponse, name: string, { searchParams }: URL) {
  if (name === '/at') {
    const place = placeAt(Number(searchParams.get('latitude')), Number(searchParams.get('longitude')))
    return response.writeHead(place ? 200 : 404, { 'content-type': 'application/json' }).end(JSON.stringify(place))
  }
  const predictions = placesFor(searchParams.get('input') ?? '').map((description) => ({ description }))
  response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify({ predictions }))
}
