package com.uvesma.zumivo.httpclient

import java.io.IOException
import java.net.InetAddress
import java.net.Socket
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
  return addInterceptor { chain ->
    val start = System.nanoTime()
    try {
      chain.proceed(sentOnce(chain.request()))
    } catch (failure: IOException) {
      // A long silence means that the connections which lie idle have died as well: each would cost another press.
      val seconds = TimeUnit.NANOSECONDS.toSeconds(System.nanoTime() - start)
      if (seconds >= SECONDS_UNTIL_CONNECTED) connections.evictAll()
      throw failure
    }
  }
}

/** The system would send what was given up as soon as there is a signal again. The client connects its sockets itself. */
private object ForgetfulSockets : SocketFactory() {
  override fun createSocket() = Socket().apply { setSoLinger(true, 0) }

  override fun createSocket(host: String, port: Int) = throw UnsupportedOperationException()

  override fun createSocket(host: InetAddress, port: Int) = throw UnsupportedOperationException()

  override fun createSocket(host: String, port: Int, localHost: InetAddress, localPort: Int) =
    throw UnsupportedOperationException()

  override fun createSocket(host: InetAddress, port: Int, localHost: InetAddress, localPort: Int) =
    throw UnsupportedOperationException()
}

/** When a connection breaks, the client repeats what it can: a request without a body, and one whose body isn't gone. */
private fun sentOnce(request: Request): Request {
  if (request.method == "GET" || request.method == "HEAD") return request
  val body = request.body ?: ByteArray(0).toRequestBody()
  return request.newBuilder().method(request.method, BodyForOnce(body)).build()
}

private class BodyForOnce(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)

  override fun isOneShot() = true
}
