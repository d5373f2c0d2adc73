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
