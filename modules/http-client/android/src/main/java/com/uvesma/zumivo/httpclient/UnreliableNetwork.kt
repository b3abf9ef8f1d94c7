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

/** One press is one request, and the next press is heard, also when lines break. */
fun OkHttpClient.Builder.forUnreliableNetwork(): OkHttpClient.Builder {
  // The first products need eight answers of one host at once. More connections than usual are kept after that: whoever
  // then opens a product doesn't wait for a new one.
  val connections = ConnectionPool(20, 5, TimeUnit.MINUTES)
  dispatcher(Dispatcher().apply { maxRequestsPerHost = 10 })
  connectionPool(connections)
  eventListener(ClosedConnectionCheck)
  // With HTTP/2 all requests share a connection, and go on doing so for minutes after it has died.
  protocols(listOf(Protocol.HTTP_1_1))
  // A host can have several addresses, and the next one gets its turn only then.
  connectTimeout(CONNECT_TIMEOUT_SECONDS, TimeUnit.SECONDS)
  // The application gives its own requests up before. Nobody does that for pictures, which would keep the others back.
  readTimeout(2, TimeUnit.MINUTES)
  return addInterceptor { chain ->
    val start = System.nanoTime()
    try {
      chain.proceed(withoutAutomaticRetry(chain.request()))
    } catch (failure: IOException) {
      // After a long silence the connections that lie idle have mostly died as well: each would cost another press.
      val seconds = TimeUnit.NANOSECONDS.toSeconds(System.nanoTime() - start)
      if (seconds >= CONNECT_TIMEOUT_SECONDS) connections.evictAll()
      throw failure
    }
  }
}

private fun isIdempotent(request: Request) = request.method == "GET" || request.method == "HEAD"

/** The client repeats by itself whatever has no body, or one that it can read again. */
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

/** Before the client sends anything by a connection, it looks whether that is closed, and then takes another one. */
private object ClosedConnectionCheck : EventListener() {
  override fun connectionAcquired(call: Call, connection: Connection) {
    val socket = connection.socket()
    try {
      // The system would send what was given up once there is a signal again.
      socket.setSoLinger(true, 0)
      // A kept one may have ended meanwhile, as all do when the phone changes its network. If the client finds that out by
      // sending, nobody knows what was done.
      if (!isIdempotent(call.request()) && !isIdle(socket)) socket.close()
    } catch (failure: IOException) {
      socket.close()
    }
  }
}

/** As a connection is before a request: neither ended nor in the middle of an response. */
private fun isIdle(socket: Socket): Boolean {
  // The client sets its own limit before it reads.
  socket.soTimeout = 1
  return try {
    socket.getInputStream().read()
    false
  } catch (timeout: SocketTimeoutException) {
    true
  }
}
