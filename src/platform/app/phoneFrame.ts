/** Whether the app is shown inside a frame that this call has put up. A phone is its own frame. */
export const openPhoneFrame = () => false
