/**
 * Renders nothing and keeps no state: mounting it has no effect.
 */
export default function Sessions() {
  return null
}
