/** In the browser the page itself shows the first picture, before any script has arrived. */
export const splashScreen = {
  async keep() {},
  async hide() {
    document.getElementById('splash')?.remove()
  },
}
