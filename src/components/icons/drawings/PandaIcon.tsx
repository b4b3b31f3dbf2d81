/*
 * Shows Panda1TooltipIcon under another name, without handing on props.
 */
import { Panda1TooltipIcon } from '../../art/Panda1TooltipIcon'

export const PandaIcon = () => <Panda1TooltipIcon />
