/** Cards of the albums that suit the age of a child, suggested on its Timeline. */
export const prompts = {}
