package com.uvesma.zumivo.httpclient

import java.io.IOException
import java.net.InetAddress
import java.net.Socket
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import javax.net.SocketFactory
import okhttp3.ConnectionPool
import okhttp3.Dispatcher
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.Request
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okio.BufferedSink

private const val SECONDS_UNTIL_CONNECTED = 5L

/** One press is one request, and the next press is heard, also when lines break. */
fun OkHttpClient.Builder.forPoorLines(): OkHttpClient.Builder {
  // The first products need eight answers of one host at once. More connections than usual are kept after that: whoever
  // then opens a product doesn't wait for a new one.
  val connections = ConnectionPool(20, 5, TimeUnit.MINUTES)
  dispatcher(Dispatcher().apply { maxRequestsPerHost = 10 })
  connectionPool(connections)
  // With HTTP/2 all requests share a connection, and go on doing so for minutes after it has died.
  protocols(listOf(Protocol.HTTP_1_1))
  socketFactory(ForgetfulSockets)
  // A host can have several addresses, and the next one gets its turn only then.
  connectTimeout(SECONDS_UNTIL_CONNECTED, TimeUnit.SECONDS)
  // The application gives its own requests up before. Nobody does that for pictures, which would keep the others back.
  readTimeout(2, TimeUnit.MINUTES)
  addInterceptor { chain ->
    val start = System.nanoTime()
    try {
      chain.proceed(sentOnce(chain.request()))
    } catch (failure: IOException) {
      // After a long silence the connections that lie idle have mostly died as well: each would cost another press.
      val seconds = TimeUnit.NANOSECONDS.toSeconds(System.nanoTime() - start)
      if (seconds >= SECONDS_UNTIL_CONNECTED) connections.evictAll()
      throw failure
    }
  }
  return addNetworkInterceptor { chain ->
    val request = chain.request()
    (request.body as? BodyForOnce)?.leaveBy(chain.connection()!!.socket())
    chain.proceed(request)
  }
}

/** The system would send what was given up once there is a signal again. The client connects its sockets by itself. */
private object ForgetfulSockets : SocketFactory() {
  override fun createSocket() = Socket().apply { setSoLinger(true, 0) }

  override fun createSocket(host: String, port: Int) = throw UnsupportedOperationException()

  override fun createSocket(host: InetAddress, port: Int) = throw UnsupportedOperationException()

  override fun createSocket(host: String, port: Int, localHost: InetAddress, localPort: Int) =
    throw UnsupportedOperationException()

  override fun createSocket(host: InetAddress, port: Int, localHost: InetAddress, localPort: Int) =
    throw UnsupportedOperationException()
}

/** The client repeats by itself whatever has no body, or one that it can read again. */
private fun sentOnce(request: Request): Request {
  if (request.method == "GET" || request.method == "HEAD") return request
  val body = request.body ?: ByteArray(0).toRequestBody()
  return request.newBuilder().method(request.method, BodyForOnce(body)).build()
}

private class BodyForOnce(private val body: RequestBody) : RequestBody() {
  private var isConnectionOpen = true

  /**
   * A kept connection may have ended meanwhile, as all do when the phone changes its network. If the client finds that
   * out by sending, nobody knows what was done. Closed before, it takes nothing along, and the client tries another one.
   */
  fun leaveBy(connection: Socket) {
    isConnectionOpen = isOpen(connection)
    if (!isConnectionOpen) connection.close()
  }

  override fun isOneShot() = isConnectionOpen

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}

/** Whether there is silence, as there should be before a request. */
private fun isOpen(connection: Socket): Boolean =
  try {
    val patience = connection.soTimeout
    connection.soTimeout = 1
    try {
      connection.getInputStream().read()
      false
    } catch (silence: SocketTimeoutException) {
      connection.soTimeout = patience
      true
    }
  } catch (failure: IOException) {
    false
  }
