/*
 * Puts ArrowDown in Icon's table; it hands on no props.
 */
import { ArrowDown } from '../ArrowDown'

export const ArrowDownIcon = () => <ArrowDown />
