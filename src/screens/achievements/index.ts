export { useNextAchievement } from './useNextAchievement'
