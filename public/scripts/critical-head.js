/* Runs before anything is drawn, also in web views as old as Chrome 66: no newer syntax here. */
;(function () {
  var root = document.documentElement

  if (location.pathname.indexOf('/download') === -1) {
    var shown = null
    try {
      shown = localStorage.getItem('mivo:welcome-shown')
    } catch (e) {
      // A browser that refuses storage sees the overlay on every full page load.
    }
    if (shown !== '1') root.classList.add('mivo-welcome-show')
  }

  function setViewportHeight() {
    var visual = window.visualViewport
    var height =
      // Two fingers that enlarge the page make its visible part smaller, and not the window.
      (visual && visual.height > 0 && visual.height * (visual.scale || 1)) ||
      (window.innerHeight > 0 && window.innerHeight) ||
      root.clientHeight ||
      (document.body && document.body.clientHeight) ||
      0
    // While two fingers move, the product differs by a hair: each new value would style the page anew.
    root.style.setProperty('--initial-vh', Math.round(height * 10) / 10 + 'px')
  }

  if (document.readyState === 'loading') {
    document.addEventListener('DOMContentLoaded', setViewportHeight)
  } else {
    setViewportHeight()
  }
  window.addEventListener('resize', setViewportHeight)
  if (window.visualViewport) window.visualViewport.addEventListener('resize', setViewportHeight)
})()
