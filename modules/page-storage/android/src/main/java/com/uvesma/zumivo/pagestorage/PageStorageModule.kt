package com.uvesma.zumivo.pagestorage

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** No package empties what the pages of all web views have stored. */
class PageStorageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageStorage")

    AsyncFunction("clear") {
      WebStorage.getInstance().deleteAllData()
      // Deleted cookies would be back if the program ended within half a minute.
      CookieManager.getInstance().flush()
    }.runOnQueue(Queues.MAIN)
  }
}
