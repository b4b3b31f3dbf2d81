/*
 * Builds two HTML pages as strings: the order form, and a notice for an address that was opened
 * before. Both pass their content through one shell with the styles, and both end with the same
 * message that asks the surrounding app or window to close them. The form works entirely in the
 * browser: its script changes the preview and the price, catches the submit and shows the thanks
 * in the same document, so the choices are not sent anywhere.
 */
import type { IncomingMessage } from 'node:http'
import { inLanguage, languageOfBrowser } from '../../languages.ts'
import { fontFamily, fonts } from '../../site/fonts.ts'
import type { Book } from './catalogue.ts'

/**
 * Each language needs the same keys, since the pages read them without a fallback for a single
 * text. Apart from `thanks`, the texts go into the HTML unescaped, some of them inside quoted
 * attributes, so they must stay free of markup and double quotes.
 */
const texts = {
  en: {
    cover: 'Choose a photo for the cover',
    title: 'What shall it say on it?',
    copies: 'How many?',
    fewer: 'One less',
    more: 'One more',
    order: 'Order',
    try: 'This is for trying out: nothing is printed, and nothing is charged.',
    thanks: 'Thank you, {name}!',
    end: 'That is all it takes. This server is for trying out Brisvale, so no book will come, and you pay nothing.',
    done: 'Done',
    photo: 'Photo',
    used: 'This page was open before',
    again: 'Please choose the book in Brisvale again.',
    back: 'Back to Brisvale',
  },
  fr: {
    cover: 'Choisis une photo pour la couverture',
    title: 'Que veux-tu écrire dessus ?',
    copies: 'Combien ?',
    fewer: 'Un de moins',
    more: 'Un de plus',
    order: 'Commander',
    try: 'Ceci est un essai : rien n’est imprimé et rien n’est facturé.',
    thanks: 'Merci, {name} !',
    end: 'C’est tout. Ce serveur sert à essayer Brisvale : aucun livre n’arrivera et tu ne paies rien.',
    done: 'Terminé',
    photo: 'Photo',
    used: 'Cette page a déjà été ouverte',
    again: 'Choisis à nouveau le livre dans Brisvale.',
    back: 'Revenir à Brisvale',
  },
  he: {
    cover: 'בחרו תמונה לכריכה',
    title: 'מה לכתוב עליה?',
    copies: 'כמה עותקים?',
    fewer: 'אחד פחות',
    more: 'עוד אחד',
    order: 'הזמנה',
    try: 'זו התנסות בלבד: שום דבר לא מודפס ושום סכום לא נגבה.',
    thanks: 'תודה, {name}!',
    end: 'זה הכול. השרת הזה נועד להתנסות ב־Brisvale, ולכן לא יגיע ספר ואתם לא משלמים דבר.',
    done: 'סיום',
    photo: 'תמונה',
    used: 'הדף הזה כבר נפתח פעם',
    again: 'בחרו שוב את הספר ב־Brisvale.',
    back: 'חזרה ל־Brisvale',
  },
  uk: {
    cover: 'Вибери фото для обкладинки',
    title: 'Що на ній написати?',
    copies: 'Скільки?',
    fewer: 'На одну менше',
    more: 'Ще одну',
    order: 'Замовити',
    try: 'Це лише проба: нічого не друкується, і гроші не знімаються.',
    thanks: 'Дякуємо, {name}!',
    end: 'Оце й усе. Цей сервер потрібен, щоб спробувати Brisvale, тож книга не прийде, і платити не треба.',
    done: 'Готово',
    photo: 'Фото',
    used: 'Цю сторінку вже відкривали',
    again: 'Вибери книгу у Brisvale ще раз.',
    back: 'Назад до Brisvale',
  },
}

/** A text as it may stand anywhere in a page. */
const safe = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * Code for the browser, not for this server. Inside the app's web view it uses the channel found
 * there, otherwise it posts to the parent window. That channel takes only strings, hence the JSON
 * in both cases. It has to remain a single expression, because the order page uses it as the body
 * of an arrow function.
 */
const close = `(window.ReactNativeWebView ?? { postMessage: (text) => parent.postMessage(text, '*') })
  .postMessage(JSON.stringify({ close: true }))`

/**
 * Only `lang` is escaped here. `title` and `content` go in as they are, so callers must escape
 * whatever comes from outside. Hebrew is the one language set from right to left; the styles
 * therefore use `margin-inline-start` where a side depends on the direction.
 */
const page = (lang: string, title: string, content: string) => `<!doctype html>
<html lang="${safe(lang)}" dir="${lang === 'he' ? 'rtl' : 'ltr'}">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
  ${fonts.join('')}
  <style>
    * { box-sizing: border-box }
    body { margin: 0 auto; max-width: 480px; min-height: 100vh; padding: 20px 24px 0; display: flex;
      flex-direction: column; color: #251934; background: #fff; font: 500 16px/1.45 ${fontFamily} }
    h1 { margin: 0 0 2px; font-size: 22px } p { margin: 0; color: #6f6779 } h2 { margin: 18px 0 8px; font-size: 15px }
    .book { position: relative; align-self: center; width: min(62vw, max(26vh, 150px)); margin: 18px 0 0; padding: 18px 18px 16px 30px;
      border-radius: 6px 12px 12px 6px; background: linear-gradient(90deg, #0003 0 3%, #fff3 4% 5%, #0000 9%) var(--cloth);
      box-shadow: 0 16px 30px #2a114033, 6px 4px 0 -1px #fffaf2, 7px 5px 0 -1px #d9cfe2; text-align: center }
    .book img { display: block; width: 100%; aspect-ratio: 1; object-fit: cover; border-radius: 4px }
    .book b { display: block; min-height: 24px; margin-top: 12px; color: #fff; font-size: 17px; overflow-wrap: anywhere }
    .photos { display: flex; gap: 8px } .photos label { flex: 1; cursor: pointer }
    .photos img { display: block; width: 100%; aspect-ratio: 1; object-fit: cover; border-radius: 10px }
    .photos input { position: absolute; opacity: 0 } .photos :checked + img { outline: 3px solid #a778ec; outline-offset: 2px }
    .photos :focus-visible + img { outline: 3px solid #251934 }
    [name=title] { width: 100%; padding: 13px 14px; border: 1px solid #c8c4cd; border-radius: 12px; font: inherit; color: inherit }
    .copies { display: flex; align-items: center; gap: 16px } .copies b { min-width: 24px; text-align: center; font-size: 18px }
    .copies span { margin-inline-start: auto; font-weight: 700; font-size: 18px; color: #8a5bd6 }
    button { border: 0; font: inherit; font-weight: 700; color: inherit; cursor: pointer }
    .copies button { width: 44px; height: 44px; border-radius: 50%; background: #f3eefb; font-size: 20px }
    .foot { position: sticky; bottom: 0; margin-top: auto; padding: 12px 0 20px; background: linear-gradient(#fff0, #fff 12px) }
    .main { width: 100%; padding: 16px; border-radius: 30px; background: #251934; color: #fff; font-size: 17px }
    .note { margin: 14px 0 4px; font-size: 14px; text-align: center }
    .end { margin: auto 0; text-align: center } .end .book { margin: 0 auto 32px } h1:focus { outline: none } .end p { margin-top: 10px } [hidden] { display: none !important }
  </style>
  ${content}
</html>`

interface Order {
  book: Book
  /**
   * Chooses the texts and the book's name and description, and also sets the direction of the
   * page.
   */
  lang: string
  /** Of the one who orders. */
  name: string
  /** The addresses of their newest photos. */
  photos: readonly string[]
}

export function orderPage({ book, lang, name, photos }: Order) {
  const t = inLanguage(texts, lang)
  // Escaped once here, since it is used in four kinds of places: the page's title, the heading,
  // the words on the cover and the value of the text field.
  const title = safe(inLanguage(book.name, lang))
  // The first photo is checked, matching the one that the cover shows at the start. The browser
  // undoes the escaping when it reads `value`, so the script can use it directly as the new `src`.
  // Without photos there are neither these fields nor a cover image, and the script's line for
  // changing the cover is never reached.
  const choice = photos.map(
    (photo, i) =>
      `<label><input type="radio" name="cover" value="${safe(photo)}" aria-label="${t.photo} ${i + 1}"${i ? '' : ' checked'} /><img src="${safe(photo)}" alt="" /></label>`,
  )
  // The step buttons have `type="button"`, as they would submit the form otherwise. The count
  // stays from 1 to 20: at a price of 30, three copies show $90, and one more at 20 remains 20. On
  // submit the book has to move to the end page before the form is removed, or it would vanish
  // with it; the heading then takes the focus that the removed button had. The name is put in by a
  // function because `replace` would read signs such as `$&` in a plain string as instructions.
  return page(
    lang,
    title,
    `<form id="order" style="display: contents">
    <h1>${title}</h1>
    <p>${safe(inLanguage(book.description, lang))}</p>
    <div class="book" style="--cloth: ${book.cloth}">${photos.length ? `<img id="cover" src="${safe(photos[0] ?? '')}" alt="" />` : ''}<b id="words" dir="auto">${title}</b></div>
    ${photos.length ? `<h2>${t.cover}</h2><div class="photos">${choice.join('')}</div>` : ''}
    <h2><label for="title">${t.title}</label></h2>
    <input id="title" name="title" maxlength="30" value="${title}" dir="auto" autocomplete="off" />
    <h2>${t.copies}</h2>
    <div class="copies">
      <button type="button" aria-label="${t.fewer}" data-step="-1">−</button><b id="count" aria-live="polite">1</b>
      <button type="button" aria-label="${t.more}" data-step="1">+</button><span><bdi id="price" dir="ltr">$${book.price}</bdi></span>
    </div>
    <p class="note">${t.try}</p>
    <div class="foot"><button class="main">${t.order}</button></div>
  </form>
  <div id="end" class="end" hidden><h1 tabindex="-1">${safe(t.thanks.replace('{name}', () => name))}</h1><p>${t.end}</p></div>
  <div id="done" class="foot" hidden><button class="main">${t.done}</button></div>
  <script>
    const $ = (id) => document.getElementById(id)
    let count = 1
    $('order').addEventListener('change', ({ target }) => { if (target.name === 'cover') $('cover').src = target.value })
    $('title').addEventListener('input', ({ target }) => { $('words').textContent = target.value })
    for (const button of document.querySelectorAll('[data-step]')) button.addEventListener('click', () => {
      count = Math.min(20, Math.max(1, count + Number(button.dataset.step)))
      $('count').textContent = count
      $('price').textContent = '$' + count * ${book.price}
    })
    $('order').addEventListener('submit', (event) => {
      event.preventDefault()
      $('end').prepend($('order').querySelector('.book'))
      $('order').remove()
      $('end').hidden = $('done').hidden = false
      scrollTo(0, 0)
      $('end').querySelector('h1').focus()
    })
    $('done').addEventListener('click', () => ${close})
  </script>`,
  )
}

/** What somebody sees who opens the address of an order again. */
export function usedPage(request: IncomingMessage) {
  // No order is passed in here, so the language can only come from the request.
  const lang = languageOfBrowser(request, texts)
  const t = texts[lang]
  // The code stands in an attribute within double quotes, where a double quote of its own would
  // end it early. Single quotes may stay.
  return page(
    lang,
    t.used,
    `<div class="end"><h1>${t.used}</h1><p>${t.again}</p></div>
  <div class="foot"><button class="main" onclick="${close.replaceAll('"', '&quot;')}">${t.back}</button></div>`,
  )
}
