export { ImagesLimitedVSFullScreen } from './ImagesLimitedVSFullScreen'
