/** A filter, a proxy or a host may answer with a page of its own, and "200", in place of a script. */
export const isPage = ({ headers }: Response) => /^text\/html/i.test(headers.get('content-type') ?? '')
