/*
 * Replaces its children with `MissingPart` once one of them throws while rendering, and reports
 * the error with its component stack as fatal.
 */
import { Component, type ErrorInfo, type PropsWithChildren } from 'react'
import { MissingPart } from '@/components/loading/MissingPart'
import { crashReporter } from '@/platform/services/crashReporter'

/** A screen that fails takes the app down. */
export class CrashBoundary extends Component<PropsWithChildren, { hasCrashed: boolean }> {
  /**
   * Nothing sets this back, so the fallback stays until the boundary is mounted anew.
   */
  state = { hasCrashed: false }

  static getDerivedStateFromError = () => ({ hasCrashed: true })

  componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    crashReporter.message(`${error.stack ?? error.message}\n${componentStack ?? ''}`, 'fatal')
  }

  render() {
    return this.state.hasCrashed ? <MissingPart /> : this.props.children
  }
}
