/** Of the card by which a user shares a shop. */
export function shareTitle(nickname = '') {
  const letters = [...nickname];
  return `${letters.length > 6 ? `${letters.slice(0, 6).join('')}...` : nickname} 拍了拍您并向您分享了一个店铺`;
}
