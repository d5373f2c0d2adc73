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

  /*
   * Without its styles a page lies in pieces, without the app's script nothing on it answers, and only
   * a new page asks for them again: once the line is there, and later each time.
   */
  var isWhole = true
  function startAnew(missing) {
    isWhole = false
    var pause = 1000
    try {
      pause = Math.min(Number(sessionStorage.getItem('mivo:start-pause')) * 2 || pause, 30000)
      sessionStorage.setItem('mivo:start-pause', pause)
    } catch (e) {
      // Without a memory every pause is the first.
    }
    setTimeout(function () {
      fetch(missing).then(
        function (answer) {
          // A file that is gone was that of an older release, which one new page leaves behind.
          if (answer.ok || pause === 1000) location.reload()
          else startAnew(missing)
        },
        function () {
          startAnew(missing)
        },
      )
    }, pause)
  }
  window.addEventListener(
    'error',
    function (event) {
      var part = event.target
      // The app's script waits for the page's styles; it asks itself again for what it wants later.
      var isStyle = part.rel === 'stylesheet' && document.readyState === 'loading'
      if (isStyle || part.type === 'module') startAnew(part.href || part.src)
    },
    true,
  )

  // After the next release a page may have to start anew again, at once. Not forgotten by one whose
  // file is gone for good: it would start anew every second.
  window.addEventListener('load', function () {
    if (!isWhole) return
    try {
      sessionStorage.removeItem('mivo:start-pause')
    } catch (e) {
      // Nothing was stored.
    }
  })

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
