// Runs in the browser that studio.ts opens.
const canvas = document.createElement('canvas')
/**
 * Keeps the finished strips in the canvas until toDataURL() reads them.
 */
const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true, antialias: false })
const programs = new Map()

function compile(source) {
  // Three corners at -1,-1 and 3,-1 and -1,3 make one triangle that covers the whole view, so no
  // vertex buffer is needed.
  const program = gl.createProgram()
  const corner =
    '#version 300 es\nvoid main() { gl_Position = vec4(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1, 0, 1); }'
  for (const [type, text] of [
    [gl.VERTEX_SHADER, corner],
    [gl.FRAGMENT_SHADER, source],
  ]) {
    const shader = gl.createShader(type)
    gl.shaderSource(shader, text)
    gl.compileShader(shader)
    if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS))
      throw new Error(gl.getShaderInfoLog(shader))
    gl.attachShader(program, shader)
  }
  gl.linkProgram(program)
  return program
}

globalThis.__name = (f) => f
globalThis.draw = ({ source, width, height, seed, phase, colours, options, samples }) => {
  // Setting a size clears the canvas even if it is the same, so it is set only on a change.
  if (canvas.width !== width) canvas.width = width
  if (canvas.height !== height) canvas.height = height
  gl.viewport(0, 0, width, height)
  // Compiled once per source text and reused for later frames.
  if (!programs.has(source)) programs.set(source, compile(source))
  const program = programs.get(source)
  gl.useProgram(program)
  const place = (name) => gl.getUniformLocation(program, name)
  gl.uniform2f(place('size'), width, height)
  gl.uniform1f(place('seed'), seed)
  gl.uniform1f(place('phase'), phase)
  gl.uniform3fv(place('colours'), colours)
  gl.uniform4fv(place('options'), options)
  gl.uniform1i(place('samples'), samples)
  // in strips: one long draw call would be taken for a hung graphics card
  gl.enable(gl.SCISSOR_TEST)
  // A height of 1080 takes 17 strips, the last with 56 rows left. finish() waits for each, so they
  // are not queued up as one long job.
  for (let y = 0; y < height; y += 64) {
    gl.scissor(0, y, width, 64)
    gl.drawArrays(gl.TRIANGLES, 0, 3)
    gl.finish()
  }
  return canvas.toDataURL('image/png')
}
