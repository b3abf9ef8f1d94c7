package com.uvesma.zumivo.httpclient

import java.io.IOException
import java.net.Socket
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import okhttp3.Call
import okhttp3.Connection
import okhttp3.ConnectionPool
import okhttp3.Dispatcher
import okhttp3.EventListener
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.Request
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okio.BufferedSink

private const val CONNECT_TIMEOUT_SECONDS = 5L

/** Makes the client recover quickly from broken connections, without repeating requests that change something. */
fun OkHttpClient.Builder.forUnreliableNetwork(): OkHttpClient.Builder {
  // Keeps many connections alive, so that opening a product doesn't have to wait for a new connection.
  val connections = ConnectionPool(20, 5, TimeUnit.MINUTES)
  dispatcher(Dispatcher().apply { maxRequestsPerHost = 10 })
  connectionPool(connections)
  eventListener(ClosedConnectionCheck)
  // With HTTP/2, all requests would share one connection, even for minutes after the connection has broken.
  protocols(listOf(Protocol.HTTP_1_1))
  // Short, so that OkHttp soon tries the server's next address if the first one doesn't respond.
  connectTimeout(CONNECT_TIMEOUT_SECONDS, TimeUnit.SECONDS)
  // Without this timeout, a picture could load forever.
  readTimeout(2, TimeUnit.MINUTES)
  return addInterceptor { chain ->
    val start = System.nanoTime()
    try {
      chain.proceed(withoutAutomaticRetry(chain.request()))
    } catch (failure: IOException) {
      // Closes the idle connections after a slow failure, because they are probably broken too.
      val seconds = TimeUnit.NANOSECONDS.toSeconds(System.nanoTime() - start)
      if (seconds >= CONNECT_TIMEOUT_SECONDS) connections.evictAll()
      throw failure
    }
  }
}

private fun isIdempotent(request: Request) = request.method == "GET" || request.method == "HEAD"

/**
 * Keeps OkHttp from automatically repeating a request that changes something. OkHttp sends a one-shot body only once.
 */
private fun withoutAutomaticRetry(request: Request): Request {
  if (isIdempotent(request)) return request
  val body = request.body ?: ByteArray(0).toRequestBody()
  return request.newBuilder().method(request.method, OneShotBody(body)).build()
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}

/** Keeps OkHttp from sending a change, such as a purchase, over a broken connection. */
private object ClosedConnectionCheck : EventListener() {
  override fun connectionAcquired(call: Call, connection: Connection) {
    val socket = connection.socket()
    try {
      // Discards unsent data when the socket is closed. Otherwise the system would send a canceled request once the
      // phone is online again.
      socket.setSoLinger(true, 0)
      // Closes a broken connection. If a change was sent over such a connection, its outcome would be unknown.
      if (!isIdempotent(call.request()) && !isIdle(socket)) socket.close()
    } catch (failure: IOException) {
      socket.close()
    }
  }
}

/** Returns whether the connection is open and has no unread data. */
private fun isIdle(socket: Socket): Boolean {
  socket.soTimeout = 1
  return try {
    socket.getInputStream().read()
    false
  } catch (timeout: SocketTimeoutException) {
    true
  }
}
