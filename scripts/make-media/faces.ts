import { mix, random } from './draw.ts'
import { portrait, type Person } from './portrait.ts'

type Face = [name: string, background: [string, string], person: Person]

// prettier-ignore
export const faces: Face[] = [
  ['Amara Okafor', ['#f2a65a', '#a63a50'], { skin: '#7a4a30', hair: 'afro', hairColour: '#2a1a18', wear: 'dress', wearColour: '#f2c14e', makeup: true, smile: 0.8, extras: ['earrings'], tilt: -4 }],
  ['Mateo Rivas', ['#3d5a80', '#98c1d9'], { skin: '#c98f68', hair: 'quiff', hairColour: '#2b1c18', wear: 'tee', wearColour: '#ee6c4d', beard: 'stubble', smile: 0.5, tilt: 3 }],
  ['Yuki Tanabe', ['#f7d6e0', '#9a8cc8'], { skin: '#f0cdb0', hair: 'fringe', hairColour: '#1e1a26', wear: 'turtleneck', wearColour: '#7a6ac0', makeup: true, smile: 0.3, tilt: -3 }],
  ['Ingrid Solberg', ['#cfe3e2', '#5b8e95'], { skin: '#f2d2bd', hair: 'bob', hairColour: '#b9b3b0', wear: 'shirt', wearColour: '#3c6e71', eyes: '#5a86a8', age: 'old', glasses: 'round', smile: 0.5 }],
  ['Rohan Mehta', ['#233048', '#4c6fa5'], { skin: '#a8714a', hair: 'crop', hairColour: '#16121a', wear: 'hoodie', wearColour: '#2f3a56', beard: 'short', glasses: 'square', smile: 0.4, rim: '#66c7ff' }],
  ['Leila Haddad', ['#e9c9a9', '#b5765c'], { skin: '#dcab84', hair: 'scarf', hairColour: '#356b6d', wear: 'robe', wearColour: '#274c4f', makeup: true, smile: 0.45, tilt: 4 }],
  ['Luca Bianchi', ['#f4e285', '#f4a259'], { skin: '#e3b08c', hair: 'curly', hairColour: '#4a2c1c', wear: 'shirt', wearColour: '#5b8e7d', smile: 0.85, eyes: '#5a6a3a' }],
  ['Mei Lin Zhao', ['#2b1a3a', '#b0447f'], { skin: '#ecc4a4', hair: 'side', hairColour: '#b8467c', wear: 'blazer', wearColour: '#231a33', makeup: true, smile: 0.25, rim: '#ff5ab0', tilt: -5 }],
  ['Tomasz Wrona', ['#b7c9a9', '#5c7a5a'], { skin: '#eac0a0', hair: 'receding', hairColour: '#8a8078', wear: 'turtleneck', wearColour: '#3f4a3c', beard: 'full', age: 'middle', smile: 0.35, eyes: '#6a86a0' }],
  ['Zanele Dube', ['#8ad0c0', '#2a6f77'], { skin: '#5c3624', hair: 'braids', hairColour: '#2a1714', wear: 'tee', wearColour: '#f6f0e4', makeup: true, smile: 0.6, extras: ['earrings'] }],
  ['Hugo Moreau', ['#d9d2e9', '#7a7ab0'], { skin: '#f0c8ac', hair: 'quiff', hairColour: '#b5763c', wear: 'blazer', wearColour: '#3a4a7a', eyes: '#4a7a8a', smile: 0.4, tilt: -3 }],
  ['Sofia Marques', ['#ffd6a5', '#ef7f6b'], { skin: '#dba47c', hair: 'waves', hairColour: '#4c2a1e', wear: 'dress', wearColour: '#c8324a', makeup: true, smile: 0.8, tilt: 5 }],
  ['Min-jun Seo', ['#181a35', '#5a48c0'], { skin: '#efcbad', hair: 'crop', hairColour: '#7a86d0', wear: 'hoodie', wearColour: '#e8e6f5', smile: 0.25, extras: ['headphones'], rim: '#9a7aff' }],
  ['Grace Whitfield', ['#e7d7c9', '#a08a7a'], { skin: '#eec2a4', hair: 'bun', hairColour: '#a8583a', wear: 'shirt', wearColour: '#f0ece2', eyes: '#5a8a6a', extras: ['freckles'], smile: 0.5 }],
  ['Kwame Mensah', ['#f6bd60', '#84a59d'], { skin: '#6a412b', hair: 'fade', hairColour: '#17100f', wear: 'blazer', wearColour: '#5a2f4a', beard: 'short', smile: 0.85, tilt: 4, build: 0.6 }],
  ['Anneliese Vogt', ['#fbe8d3', '#c7798a'], { skin: '#f4d4c2', hair: 'long', hairColour: '#e0b86a', wear: 'dress', wearColour: '#7a2f4a', eyes: '#5a86b8', makeup: true, smile: 0.4, tilt: -6 }],
  ['Diego Fuentes', ['#1f4a4a', '#e0a458'], { skin: '#b87a52', hair: 'beanie', hairColour: '#1d1412', wear: 'hoodie', wearColour: '#d9703a', beard: 'moustache', smile: 0.5 }],
  ['Priya Nair', ['#ffcf7d', '#d1495b'], { skin: '#a86f4a', hair: 'long', hairColour: '#1a1216', wear: 'sari', wearColour: '#d12f6a', makeup: true, smile: 0.5, extras: ['bindi', 'earrings'], tilt: 3 }],
  ['Oleksandr Bondar', ['#8fb8de', '#3c5a80'], { skin: '#f0c8ae', hair: 'crop', hairColour: '#c8a060', wear: 'tee', wearColour: '#f2d24a', eyes: '#4a82b8', smile: 0.35, build: 0.7, beard: 'stubble' }],
  ['Hana Kobayashi', ['#c8f0dc', '#f6a6c1'], { skin: '#f2d0b4', hair: 'bob', hairColour: '#5a3a34', wear: 'robe', wearColour: '#e0607a', makeup: true, smile: 0.3, extras: ['flower'], tilt: -4 }],
  ['Björn Lindqvist', ['#dde5e8', '#7a96a6'], { skin: '#efc4a8', hair: 'bald', hairColour: '#c8c0b8', wear: 'turtleneck', wearColour: '#28394a', beard: 'full', age: 'old', eyes: '#5a88a8', smile: 0.4, build: 0.5 }],
  ['Fatima Zahra', ['#2a2a4a', '#c47a5a'], { skin: '#c98f68', hair: 'scarf', hairColour: '#d8a04a', wear: 'robe', wearColour: '#6a3a2a', makeup: true, smile: 0.35, eyes: '#6a7a3a', tilt: -3 }],
  ['Jonah Levi', ['#e8d5b5', '#7d8a5a'], { skin: '#e2b08a', hair: 'curly', hairColour: '#1f1614', wear: 'turtleneck', wearColour: '#a8442f', glasses: 'round', beard: 'stubble', smile: 0.45, tilt: 4 }],
  ['Camila Duarte', ['#ff9a8b', '#7a3f9a'], { skin: '#c78a62', hair: 'ponytail', hairColour: '#2c1a18', wear: 'tee', wearColour: '#ffffff', makeup: true, smile: 0.9, extras: ['earrings'], tilt: 5 }],
  ['Nguyen Thi Lan', ['#f3f0d7', '#a8c686'], { skin: '#e8bf98', hair: 'ponytail', hairColour: '#14101a', wear: 'robe', wearColour: '#4a9a7a', smile: 0.55, makeup: true, tilt: -3 }],
  ['Arthur Pemberton', ['#c9b79c', '#5a4a42'], { skin: '#ecc0a4', hair: 'receding', hairColour: '#e0dcd6', wear: 'blazer', wearColour: '#4a3a2a', age: 'old', glasses: 'square', beard: 'moustache', smile: 0.5, eyes: '#5a7a8a' }],
  ['Aaliyah Brooks', ['#120c28', '#ec4899'], { skin: '#8a5636', hair: 'afro', hairColour: '#7a2f5a', wear: 'blazer', wearColour: '#2a1a4a', makeup: true, smile: 0.35, rim: '#ff66c4', tilt: 4 }],
  ['Kai Nakoa', ['#7fd8d4', '#f7b267'], { skin: '#b27a50', hair: 'waves', hairColour: '#2a1a14', wear: 'shirt', wearColour: '#e85a4a', smile: 0.8, beard: 'stubble', build: 0.5, extras: ['flower'] }],
  ['Elif Demir', ['#d7c0f0', '#6a6ac8'], { skin: '#e6b894', hair: 'waves', hairColour: '#6a2f24', wear: 'turtleneck', wearColour: '#e8c25a', makeup: true, smile: 0.5, glasses: 'round', eyes: '#5a8a5a' }],
  ['Pavel Novák', ['#20263a', '#8a94a8'], { skin: '#eec8b0', hair: 'quiff', hairColour: '#3a3a48', wear: 'blazer', wearColour: '#15182a', age: 'middle', smile: 0.2, eyes: '#7a94a8', rim: '#c8d8ff', tilt: -3 }],
  ['Siti Rahma', ['#fde2e4', '#8fb8a8'], { skin: '#d29a70', hair: 'scarf', hairColour: '#e8a0a8', wear: 'robe', wearColour: '#b86a7a', smile: 0.75, glasses: 'round' }],
  ['Isla McKenna', ['#5a8a7a', '#1a3a3a'], { skin: '#f6d6c4', hair: 'waves', hairColour: '#c85a28', wear: 'turtleneck', wearColour: '#2f5a4a', eyes: '#4a9a7a', extras: ['freckles'], smile: 0.3, makeup: true, tilt: 4 }],
  ['Emeka Obi', ['#a8dadc', '#457b9d'], { skin: '#583422', hair: 'crop', hairColour: '#120c0e', wear: 'shirt', wearColour: '#f1faee', glasses: 'square', smile: 0.6, build: 0.3 }],
  ['Valentina Rossi', ['#3a0f2a', '#d8485a'], { skin: '#e8ba98', hair: 'side', hairColour: '#1f1418', wear: 'dress', wearColour: '#b01d3a', makeup: true, smile: 0.3, extras: ['earrings'], tilt: -5, rim: '#ff9a7a' }],
  ['Chen Wei', ['#e0e5ec', '#93a5b8'], { skin: '#e9c29c', hair: 'crop', hairColour: '#1a181e', wear: 'shirt', wearColour: '#5a7ab0', age: 'middle', smile: 0.4, build: 0.5 }],
  ['Nia Castellanos', ['#ffe08a', '#4ac0a8'], { skin: '#9a6440', hair: 'curly', hairColour: '#d89a3a', wear: 'hoodie', wearColour: '#ff7a5a', smile: 0.9, extras: ['freckles'], tilt: 5 }],
  ['Viktor Hale', ['#0f1a2a', '#2fb0c8'], { skin: '#e6c0a8', hair: 'fade', hairColour: '#e8e6f0', wear: 'turtleneck', wearColour: '#10141f', beard: 'stubble', smile: 0.15, eyes: '#6ac0e0', rim: '#4ae0ff' }],
  ['Margarida Sousa', ['#f5e6ca', '#c97b63'], { skin: '#dca884', hair: 'bun', hairColour: '#d8d2cc', wear: 'sari', wearColour: '#3a6a8a', age: 'old', smile: 0.7, extras: ['earrings'] }],
  ['Ravi Shankaran', ['#f08a5d', '#6a2c70'], { skin: '#8a5838', hair: 'side', hairColour: '#18121a', wear: 'robe', wearColour: '#e8d8b0', beard: 'full', smile: 0.4 }],
  ['Astrid Berg', ['#b8e0f0', '#e8b8d8'], { skin: '#f8dcca', hair: 'braids', hairColour: '#f0dca0', wear: 'hoodie', wearColour: '#b8a0e0', eyes: '#6a9ac8', smile: 0.5, makeup: true, extras: ['headphones'], tilt: -4 }],
  ['Renata Kovács', ['#f7c5a8', '#7a5c8a'], { skin: '#f0cbb2', hair: 'bob', hairColour: '#3a2422', wear: 'blazer', wearColour: '#8a2f4a', glasses: 'round', smile: 0.35, eyes: '#5a7a5a', tilt: 3 }],
  ['Tendai Moyo', ['#243b55', '#e0a83c'], { skin: '#5e3a28', hair: 'fade', hairColour: '#140e10', wear: 'hoodie', wearColour: '#e8b23c', beard: 'stubble', smile: 0.7, tilt: -4 }],
  ['Giulia Conti', ['#d8f0e0', '#5aa89a'], { skin: '#e8bc9a', hair: 'bun', hairColour: '#5a3220', wear: 'tee', wearColour: '#24423c', smile: 0.65, makeup: true, extras: ['earrings'], tilt: 4 }],
  ['Samuel Ortega', ['#ffb4a2', '#6d6875'], { skin: '#c08a60', hair: 'curly', hairColour: '#221714', wear: 'shirt', wearColour: '#f4ede4', glasses: 'square', beard: 'short', smile: 0.5 }],
  ['Noor Rahimi', ['#1c2541', '#7fc8c2'], { skin: '#d8a47a', hair: 'scarf', hairColour: '#c8506a', wear: 'robe', wearColour: '#26335a', smile: 0.4, makeup: true, rim: '#8ae8e0', tilt: -3 }],
  ['Jakub Zieliński', ['#e9e2d0', '#8aa07a'], { skin: '#f0c8ae', hair: 'beanie', hairColour: '#6a4a30', wear: 'turtleneck', wearColour: '#c86a3a', beard: 'full', eyes: '#5a86a0', smile: 0.45, tilt: 3 }],
  ['Aiko Mori', ['#ffe3ec', '#8fb4e8'], { skin: '#f2d2b6', hair: 'fringe', hairColour: '#2a1e28', wear: 'dress', wearColour: '#4a6ad0', makeup: true, smile: 0.55, extras: ['flower'], tilt: 4 }],
  ['Lindiwe Khumalo', ['#f28f6b', '#3a2a5a'], { skin: '#6a4029', hair: 'afro', hairColour: '#1a1010', wear: 'turtleneck', wearColour: '#f2c8a0', glasses: 'round', makeup: true, smile: 0.75, tilt: -5 }],
  ['Marcus Feld', ['#cfd8dc', '#455a64'], { skin: '#ecc2a6', hair: 'receding', hairColour: '#6a6460', wear: 'shirt', wearColour: '#2a4a5a', age: 'middle', eyes: '#6a8aa0', beard: 'stubble', smile: 0.3 }],
  ['Bruna Teixeira', ['#fff0a8', '#f08ab0'], { skin: '#a8704a', hair: 'braids', hairColour: '#2a1816', wear: 'tee', wearColour: '#3ab0a0', smile: 0.9, extras: ['earrings'], makeup: true, tilt: 5 }],
  ['Arjun Rao', ['#264653', '#e9c46a'], { skin: '#96603e', hair: 'quiff', hairColour: '#141014', wear: 'blazer', wearColour: '#7a2f3a', beard: 'short', smile: 0.45, tilt: -3 }],
  ['Helga Jónsdóttir', ['#e0f2f8', '#6a8ab0'], { skin: '#f6dac8', hair: 'long', hairColour: '#e8e0d4', wear: 'turtleneck', wearColour: '#a8b8c8', age: 'old', eyes: '#5a90b8', smile: 0.5, tilt: 3 }],
  ['Omar Benali', ['#e8a87c', '#41546a'], { skin: '#c48c62', hair: 'crop', hairColour: '#18120f', wear: 'hoodie', wearColour: '#e8e0d0', beard: 'full', smile: 0.6, extras: ['headphones'] }],
  ['Xu Jing', ['#2d1e3e', '#f0a8c0'], { skin: '#efcaa8', hair: 'side', hairColour: '#16121a', wear: 'blazer', wearColour: '#e85a8a', makeup: true, smile: 0.3, rim: '#ff9ad0', tilt: -4 }],
  ['Theo Lambert', ['#c8e6a0', '#3a7a6a'], { skin: '#f2ccb0', hair: 'quiff', hairColour: '#a86a34', wear: 'tee', wearColour: '#f0ead8', extras: ['freckles'], eyes: '#4a8a6a', smile: 0.7, tilt: 4 }],
  ['Rosa Ibarra', ['#ffd0d8', '#b04a5a'], { skin: '#c89068', hair: 'bun', hairColour: '#c8c0ba', wear: 'dress', wearColour: '#4a2a6a', age: 'old', glasses: 'square', smile: 0.8, extras: ['earrings'] }],
  ['Danilo Reyes', ['#88d4e8', '#f0c070'], { skin: '#b8804f', hair: 'curly', hairColour: '#1c1412', wear: 'shirt', wearColour: '#e86a50', smile: 0.85, tilt: -4 }],
  ['Katya Orlova', ['#dcd0f0', '#5a4a7a'], { skin: '#f6d8c6', hair: 'ponytail', hairColour: '#b8703a', wear: 'hoodie', wearColour: '#2a2440', eyes: '#6a9a8a', makeup: true, smile: 0.25, tilt: 3 }],
  ['Lin Yu-ting', ['#f8e8c0', '#7ab0a0'], { skin: '#ecc6a0', hair: 'bob', hairColour: '#201820', wear: 'robe', wearColour: '#d87a5a', glasses: 'round', smile: 0.5, tilt: -3 }],
  ['Joana Pires', ['#a0d8d0', '#e87a6a'], { skin: '#dcac86', hair: 'waves', hairColour: '#38221a', wear: 'sari', wearColour: '#f0c85a', makeup: true, smile: 0.7, extras: ['freckles'], tilt: 5 }],
]

export function faceSvg([, [top, bottom], person]: Face, at: number) {
  const next = random(at + 40)
  const blobs = Array.from(
    { length: 7 },
    () =>
      `<circle cx="${next() * 400}" cy="${next() * 400}" r="${30 + next() * 90}" fill="${next() > 0.5 ? mix(top, '#ffffff', 0.35) : mix(bottom, '#1a0a30', 0.25)}" fill-opacity=".3"/>`,
  ).join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="0 0 400 400"><defs><linearGradient id="back" x2=".4" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient><filter id="far" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="16"/></filter></defs><rect width="400" height="400" fill="url(#back)"/><g filter="url(#far)">${blobs}</g><g transform="translate(200 206) scale(1.2)">${portrait(person)}</g></svg>`
}
