export { AddContentToCardSheet } from './AddContentToCardSheet'
export { CopyToAlbumSheet } from './copyToAlbum/CopyToAlbumSheet'
