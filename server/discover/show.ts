import type { Context } from '../context.ts'
import { brands, logoOf } from './brands.ts'
import { bannerPicture, pictureOf, products } from './products.ts'
import { textsIn } from './texts.ts'

/** As many products as the service is set to have. When there are no more of them, they begin anew under other ids. */
export const offered = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    const product = products[i % products.length] as (typeof products)[number]
    const round = Math.floor(i / products.length)
    return { ...product, uid: round ? `${product.key}-${round + 1}` : product.key, order: i }
  })

type Offered = ReturnType<typeof offered>[number]

/** A product as the API sends it, in the language of the one who asks. */
export function showProduct({ storage, origin, user }: Context, product: Offered) {
  const { uid, key, brand, colour, order } = product
  const { title, description, button } = textsIn(user.lang).products[key]
  const isFirst = order === 0
  return {
    uid,
    title,
    description,
    background: isFirst ? storage.address(origin, bannerPicture) : colour,
    backgroundType: isFirst ? 'image' : 'color',
    brandName: brands[brand].name,
    brandThumb: storage.address(origin, logoOf(brand).wide),
    productThumb: storage.address(origin, pictureOf(product)),
    ctc: `${origin}/products/${key}?lang=${user.lang}`,
    ctcTitle: button,
    ctcType: 'link',
    order,
  }
}
