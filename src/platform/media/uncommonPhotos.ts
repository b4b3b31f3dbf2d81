/** How photos begin that only some devices can read: BMP, and HEIC and AVIF after the length of their first part. */
const beginning = /^(BM|.{4}ftyp(hei|hev|mif1|msf1|avi))/s

/** How many bytes of a photo tell. */
export const tellingBytes = 12

/** Whether a photo has to be converted for others. Its name tells nothing: iPhones and Androids send HEIC as "jpg". */
export const isUncommon = (bytes: Uint8Array) => beginning.test(String.fromCharCode(...bytes))
