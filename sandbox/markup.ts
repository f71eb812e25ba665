/** A script and an event attribute, which would change the page's title, and a link, which opens outside the app. */
export const hostileMarkup =
  '<script>document.title = "a script ran"</script>' +
  '<img src="/none.png" alt="" onerror="document.title = \'an attribute ran\'">' +
  '<p><a href="https://www.toll.example/">www.toll.example</a></p>';
