/**
 * npm leaves out the parts of sharp and of the bundler that don't suit the Node.js it runs on, and doesn't say so. This
 * file itself runs on the Node.js that comes with the project.
 */
const [, version, major, minor = ''] = /node\/v((\d+)\.(\d+)\S*)/.exec(process.env.npm_config_user_agent ?? '') ?? []
const number = Number(`${major}.${minor.padStart(2, '0')}`)

if (number < 20.19 || (number >= 21 && number < 22.12)) {
  console.error(
    `\n  Brisvale needs Node.js 20.19, 22.12 or later, and this is ${version}. Update it, and install again.\n`,
  )
  process.exit(1)
}
