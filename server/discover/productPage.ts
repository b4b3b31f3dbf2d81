/*
 * Serves the page behind a product's link, which says that neither the product nor its brand
 * exists. The key picks the product, the link's own parameter picks the language, and the texts
 * are filled in with the brand's name before sendPage writes them out.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Service } from '../context.ts'
import { type InLanguages, spoken } from '../languages.ts'
import { sendPage } from '../site/pages.ts'
import { brands } from './brands.ts'
import { pictureOf, products } from './products.ts'
import { textsIn } from './texts.ts'

/**
 * The brand is named once, in the first paragraph. A translation has to keep {brand} as it is and
 * use it only once per paragraph, since replace fills in just the first one it finds.
 */
const invented: InLanguages<string[]> = {
  en: [
    '{brand} does not exist, and neither does this.',
    'Somebody made it up for this server, which is for trying out Brisvale. You can’t buy anything here.',
  ],
  fr: [
    '{brand} n’existe pas, et ceci non plus.',
    'On l’a inventé pour ce serveur, qui sert à essayer Brisvale. Ici, il n’y a rien à acheter.',
  ],
  he: [
    'אין באמת {brand}, וגם המוצר הזה לא קיים.',
    'המציאו אותו בשביל השרת הזה, שנועד להתנסות ב־Brisvale. אי אפשר לקנות כאן שום דבר.',
  ],
  uk: [
    'Насправді немає ні {brand}, ні цієї речі.',
    'Її вигадали для цього сервера, який потрібен, щоб спробувати Brisvale. Купити тут нічого не можна.',
  ],
}

/** Where the link of a product leads: to the truth about it. */
export const answerProduct =
  ({ storage }: Pick<Service, 'storage'>) =>
  (_: IncomingMessage, response: ServerResponse, key: string, url: URL) => {
    const product = products.find((each) => each.key === key)
    if (!product) return response.writeHead(404).end()
    const lang = spoken(invented, url.searchParams.get('lang') ?? '')
    sendPage(response, {
      lang,
      title: textsIn(lang).products[product.key].title,
      text: invented[lang].map((text) => text.replace('{brand}', brands[product.brand].name)),
      picture: { address: storage.address('', pictureOf(product)), ground: product.colour },
    })
  }
