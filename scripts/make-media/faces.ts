import { avatar, type Person } from './avatar.ts'

export type Face = [name: string, background: [ground: string, disc: string], person: Person]

// prettier-ignore
export const faces: Face[] = [
  ['Amara Okafor', ['#a63a50', '#f2a65a'], { skin: '#8f5a3c', hair: 'afro', hairColour: '#2a1a18', wear: 'dress', wearColour: '#f2c14e', mouth: 'grin', extras: ['lashes', 'earrings'], tilt: -4 }],
  ['Mateo Rivas', ['#3d5a80', '#98c1d9'], { skin: '#c98f68', hair: 'quiff', hairColour: '#2b1c18', wear: 'tee', wearColour: '#ee6c4d', beard: 'stubble', tilt: 3 }],
  ['Yuki Tanabe', ['#9a8cc8', '#f7d6e0'], { skin: '#f0cdb0', hair: 'fringe', hairColour: '#1e1a26', wear: 'turtleneck', wearColour: '#7a6ac0', mouth: 'calm', extras: ['lashes'], tilt: -3 }],
  ['Ingrid Solberg', ['#5b8e95', '#cfe3e2'], { skin: '#f2d2bd', hair: 'bob', hairColour: '#b9b3b0', wear: 'shirt', wearColour: '#3c6e71', glasses: 'round' }],
  ['Rohan Mehta', ['#233048', '#4c6fa5'], { skin: '#a8714a', hair: 'crop', hairColour: '#16121a', wear: 'hoodie', wearColour: '#2f3a56', beard: 'short', glasses: 'square' }],
  ['Leila Haddad', ['#b5765c', '#e9c9a9'], { skin: '#dcab84', hair: 'scarf', hairColour: '#356b6d', wear: 'robe', wearColour: '#274c4f', extras: ['lashes'], tilt: 4 }],
  ['Luca Bianchi', ['#f4a259', '#f4e285'], { skin: '#e3b08c', hair: 'curly', hairColour: '#4a2c1c', wear: 'shirt', wearColour: '#5b8e7d', mouth: 'grin' }],
  ['Mei Lin Zhao', ['#2b1a3a', '#8fd0e0'], { skin: '#ecc4a4', hair: 'side', hairColour: '#b8467c', wear: 'blazer', wearColour: '#231a33', mouth: 'calm', extras: ['lashes'], tilt: -5 }],
  ['Tomasz Wrona', ['#5c7a5a', '#b7c9a9'], { skin: '#eac0a0', hair: 'receding', hairColour: '#8a8078', wear: 'turtleneck', wearColour: '#3f4a3c', beard: 'full' }],
  ['Zanele Dube', ['#2a6f77', '#8ad0c0'], { skin: '#7d4c34', hair: 'braids', hairColour: '#2a1714', wear: 'tee', wearColour: '#f6f0e4', extras: ['lashes', 'earrings'] }],
  ['Hugo Moreau', ['#7a7ab0', '#d9d2e9'], { skin: '#f0c8ac', hair: 'quiff', hairColour: '#b5763c', wear: 'blazer', wearColour: '#3a4a7a', tilt: -3 }],
  ['Sofia Marques', ['#ef7f6b', '#ffd6a5'], { skin: '#dba47c', hair: 'waves', hairColour: '#4c2a1e', wear: 'dress', wearColour: '#c8324a', mouth: 'grin', extras: ['lashes'], tilt: 5 }],
  ['Min-jun Seo', ['#181a35', '#5a48c0'], { skin: '#efcbad', hair: 'crop', hairColour: '#7a86d0', wear: 'hoodie', wearColour: '#e8e6f5', mouth: 'calm', extras: ['headphones'] }],
  ['Grace Whitfield', ['#a08a7a', '#e7d7c9'], { skin: '#eec2a4', hair: 'bun', hairColour: '#a8583a', wear: 'shirt', wearColour: '#f0ece2', extras: ['freckles'] }],
  ['Kwame Mensah', ['#84a59d', '#f6bd60'], { skin: '#85533a', hair: 'fade', hairColour: '#17100f', wear: 'blazer', wearColour: '#5a2f4a', beard: 'short', mouth: 'grin', tilt: 4 }],
  ['Anneliese Vogt', ['#c7798a', '#fbe8d3'], { skin: '#f4d4c2', hair: 'long', hairColour: '#e0b86a', wear: 'dress', wearColour: '#7a2f4a', extras: ['lashes'], tilt: -6 }],
  ['Diego Fuentes', ['#1f4a4a', '#e0a458'], { skin: '#b87a52', hair: 'beanie', hairColour: '#1d1412', wear: 'hoodie', wearColour: '#d9703a', beard: 'moustache' }],
  ['Priya Nair', ['#d1495b', '#ffcf7d'], { skin: '#a86f4a', hair: 'long', hairColour: '#1a1216', wear: 'sari', wearColour: '#d12f6a', extras: ['lashes', 'bindi', 'earrings'], tilt: 3 }],
  ['Oleksandr Bondar', ['#3c5a80', '#8fb8de'], { skin: '#f0c8ae', hair: 'crop', hairColour: '#c8a060', wear: 'tee', wearColour: '#f2d24a', beard: 'stubble' }],
  ['Hana Kobayashi', ['#f6a6c1', '#c8f0dc'], { skin: '#f2d0b4', hair: 'bob', hairColour: '#5a3a34', wear: 'robe', wearColour: '#e0607a', mouth: 'calm', extras: ['lashes', 'flower'], tilt: -4 }],
  ['Björn Lindqvist', ['#7a96a6', '#dde5e8'], { skin: '#efc4a8', hair: 'bald', hairColour: '#c8c0b8', wear: 'turtleneck', wearColour: '#28394a', beard: 'full' }],
  ['Fatima Zahra', ['#2a2a4a', '#c47a5a'], { skin: '#c98f68', hair: 'scarf', hairColour: '#d8a04a', wear: 'robe', wearColour: '#6a3a2a', extras: ['lashes'], tilt: -3 }],
  ['Jonah Levi', ['#7d8a5a', '#e8d5b5'], { skin: '#e2b08a', hair: 'curly', hairColour: '#1f1614', wear: 'turtleneck', wearColour: '#a8442f', glasses: 'round', beard: 'stubble', tilt: 4 }],
  ['Camila Duarte', ['#7a3f9a', '#ff9a8b'], { skin: '#c78a62', hair: 'ponytail', hairColour: '#2c1a18', wear: 'tee', wearColour: '#ffffff', mouth: 'grin', extras: ['lashes', 'earrings'], tilt: 5 }],
  ['Nguyen Thi Lan', ['#a8c686', '#f3f0d7'], { skin: '#e8bf98', hair: 'ponytail', hairColour: '#14101a', wear: 'robe', wearColour: '#4a9a7a', extras: ['lashes'], tilt: -3 }],
  ['Arthur Pemberton', ['#5a4a42', '#c9b79c'], { skin: '#ecc0a4', hair: 'receding', hairColour: '#e0dcd6', wear: 'blazer', wearColour: '#4a3a2a', glasses: 'square', beard: 'moustache' }],
  ['Aaliyah Brooks', ['#2a1450', '#ff8fc4'], { skin: '#8a5636', hair: 'afro', hairColour: '#7a2f5a', wear: 'blazer', wearColour: '#2a1a4a', extras: ['lashes'], tilt: 4 }],
  ['Kai Nakoa', ['#7fd8d4', '#f7b267'], { skin: '#b27a50', hair: 'waves', hairColour: '#2a1a14', wear: 'shirt', wearColour: '#e85a4a', mouth: 'grin', beard: 'stubble', extras: ['flower'] }],
  ['Elif Demir', ['#6a6ac8', '#d7c0f0'], { skin: '#e6b894', hair: 'waves', hairColour: '#6a2f24', wear: 'turtleneck', wearColour: '#e8c25a', glasses: 'round', extras: ['lashes'] }],
  ['Pavel Novák', ['#20263a', '#8a94a8'], { skin: '#eec8b0', hair: 'quiff', hairColour: '#3a3a48', wear: 'blazer', wearColour: '#15182a', mouth: 'calm', tilt: -3 }],
  ['Siti Rahma', ['#8fb8a8', '#fde2e4'], { skin: '#d29a70', hair: 'scarf', hairColour: '#e8a0a8', wear: 'robe', wearColour: '#b86a7a', mouth: 'grin', glasses: 'round' }],
  ['Isla McKenna', ['#1a3a3a', '#5a8a7a'], { skin: '#f6d6c4', hair: 'waves', hairColour: '#c85a28', wear: 'turtleneck', wearColour: '#2f5a4a', extras: ['lashes', 'freckles'], mouth: 'calm', tilt: 4 }],
  ['Emeka Obi', ['#457b9d', '#a8dadc'], { skin: '#774832', hair: 'crop', hairColour: '#120c0e', wear: 'shirt', wearColour: '#f1faee', glasses: 'square' }],
  ['Valentina Rossi', ['#3a0f2a', '#d8485a'], { skin: '#e8ba98', hair: 'side', hairColour: '#1f1418', wear: 'dress', wearColour: '#b01d3a', mouth: 'calm', extras: ['lashes', 'earrings'], tilt: -5 }],
  ['Chen Wei', ['#93a5b8', '#e0e5ec'], { skin: '#e9c29c', hair: 'crop', hairColour: '#1a181e', wear: 'shirt', wearColour: '#5a7ab0' }],
  ['Nia Castellanos', ['#4ac0a8', '#ffe08a'], { skin: '#9a6440', hair: 'curly', hairColour: '#d89a3a', wear: 'hoodie', wearColour: '#ff7a5a', mouth: 'grin', extras: ['freckles'], tilt: 5 }],
  ['Viktor Hale', ['#0f1a2a', '#2fb0c8'], { skin: '#e6c0a8', hair: 'fade', hairColour: '#e8e6f0', wear: 'turtleneck', wearColour: '#10141f', beard: 'stubble', mouth: 'calm' }],
  ['Margarida Sousa', ['#c97b63', '#f5e6ca'], { skin: '#dca884', hair: 'bun', hairColour: '#d8d2cc', wear: 'sari', wearColour: '#3a6a8a', mouth: 'grin', extras: ['earrings'] }],
  ['Ravi Shankaran', ['#6a2c70', '#f08a5d'], { skin: '#8a5838', hair: 'side', hairColour: '#18121a', wear: 'robe', wearColour: '#e8d8b0', beard: 'full' }],
  ['Astrid Berg', ['#e8b8d8', '#b8e0f0'], { skin: '#f8dcca', hair: 'braids', hairColour: '#f0dca0', wear: 'hoodie', wearColour: '#b8a0e0', extras: ['lashes', 'headphones'], tilt: -4 }],
]

export function faceSvg([, [ground, disc], person]: Face, width = 320, height = 320) {
  const scale = width / 400
  const middle = height / 2 / scale
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="${ground}"/><g transform="scale(${scale})"><circle cx="200" cy="${middle + 6}" r="168" fill="${disc}"/><g transform="translate(200 ${middle + 18}) scale(1.24)">${avatar(person)}</g></g></svg>`
}
