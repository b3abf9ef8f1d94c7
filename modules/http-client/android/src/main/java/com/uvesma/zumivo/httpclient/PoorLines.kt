package com.uvesma.zumivo.httpclient

import java.net.InetAddress
import java.net.InetSocketAddress
import java.net.Socket
import java.util.concurrent.TimeUnit
import javax.net.SocketFactory
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.Request
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okio.BufferedSink

/** One press is one request, and the next press is heard, also when lines break. */
fun OkHttpClient.Builder.forPoorLines(): OkHttpClient.Builder =
  // With HTTP/2 all requests share a connection, and go on doing so for minutes after it has died.
  protocols(listOf(Protocol.HTTP_1_1))
    // A host can have several addresses, and the next one gets its turn only then.
    .connectTimeout(5, TimeUnit.SECONDS)
    .socketFactory(ForgetfulSockets)
    .addInterceptor { chain -> chain.proceed(sentOnce(chain.request())) }

/** The system would send what was given up as soon as there is a signal again. */
private object ForgetfulSockets : SocketFactory() {
  override fun createSocket() = Socket().apply { setSoLinger(true, 0) }

  override fun createSocket(host: String, port: Int) = createSocket(InetAddress.getByName(host), port)

  override fun createSocket(address: InetAddress, port: Int) =
    createSocket().apply { connect(InetSocketAddress(address, port)) }

  override fun createSocket(host: String, port: Int, localAddress: InetAddress, localPort: Int) =
    createSocket(InetAddress.getByName(host), port, localAddress, localPort)

  override fun createSocket(address: InetAddress, port: Int, localAddress: InetAddress, localPort: Int) =
    createSocket().apply {
      bind(InetSocketAddress(localAddress, localPort))
      connect(InetSocketAddress(address, port))
    }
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
