/** The album tree and what can be done with albums, cards and their content. */
export const albums = {
  async getAlbumsData() {},
  async updateAlbumsData() {},
}
