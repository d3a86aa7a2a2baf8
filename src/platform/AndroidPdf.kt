package mykta

/**
 * Keeps the app running if a page of a PDF can't be rendered. If the user closes a document while the viewer's thread
 * renders it, that thread may throw: this would end the app, and a form behind the document would be lost.
 */
fun surviveFailedPdfs() {
  val endApp = Thread.getDefaultUncaughtExceptionHandler()
  Thread.setDefaultUncaughtExceptionHandler { thread, error ->
    if (thread.name != "PDF renderer") endApp?.uncaughtException(thread, error)
  }
}
