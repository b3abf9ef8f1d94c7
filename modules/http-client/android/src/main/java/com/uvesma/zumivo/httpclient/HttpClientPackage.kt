package com.uvesma.zumivo.httpclient

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.File
import okhttp3.Cache
import okhttp3.Interceptor
import okhttp3.Response

/**
 * Configures the HTTP client before Expo's modules are created, because Expo's fetch creates its own client at that
 * time.
 */
class HttpClientPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(
      object : ApplicationLifecycleListener {
        override fun onCreate(application: Application) {
          // Shared by all clients, because two caches would corrupt each other's files.
          val cache = Cache(File(application.cacheDir, "http-cache"), 10L * 1024 * 1024)
          OkHttpClientProvider.setOkHttpClientFactory {
            OkHttpClientProvider.createClientBuilder()
              .cache(cache)
              .addNetworkInterceptor(::withoutImageCaching)
              .forUnreliableNetwork()
              .build()
          }
        }
      }
    )
}

/** Keeps pictures out of this cache, because they have a cache of their own. */
private fun withoutImageCaching(chain: Interceptor.Chain): Response {
  val response = chain.proceed(chain.request())
  val isPicture = response.body?.contentType()?.type == "image"
  return if (isPicture) response.newBuilder().header("Cache-Control", "no-store").build() else response
}
