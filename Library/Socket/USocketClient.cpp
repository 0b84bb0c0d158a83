/*
 * Connects to a server, sends bytes with or without a packet header, and hands what arrives to a
 * callback. A start and CloseClientSocket both put a fresh packet stream in place, so half a
 * packet from an old connection can't run into the next one. Both receives go through Receive,
 * which compares streams to notice that a callback has closed or replaced the connection.
 */
#include "Library/Socket/USocketClient.h"

#include "Library/Socket/SocketLog.h"

namespace {

constexpr int kLingerSeconds = 10;
constexpr int kConnectMicroseconds = 1000;

}  // namespace

bool CUSocket_Client::StartClientSocket(char const* host, int port, bool nonBlock) {
    m_pStream = std::make_shared<CPacketStream>();
    UsableWinSocketLib();
    if (!StartSocket()) return ErrorBool(false, kFailureLog, "StartClientSocket:StartSocket");
    SetLingerOnOff(true);
    SetLingerSeconds(kLingerSeconds);
    // Comes before ConnectSocket, so that a non-blocking start doesn't wait there for the
    // handshake.
    SetNonBlock(nonBlock);
    if (!ConnectSocket(host, port)) {
        CloseClientSocket();
        return ErrorBool(false, kFailureLog, "StartClientSocket:ConnectSocket");
    }
    // ConnectSocket also answers true while the handshake is still under way, so a non-blocking
    // start waits here for up to 1000 microseconds; 0 means that the time ran out.
    if (nonBlock && Is_ConnectSelect(0, kConnectMicroseconds) == 0) {
        CloseClientSocket();
        return ErrorBool(false, kFailureLog, "StartClientSocket:Is_ConnectSelect");
    }
    return ErrorBool(true, kStateLog, "StartClientSocket NonBlock %s", nonBlock ? "true" : "false");
}

bool CUSocket_Client::StartClientSocket(char const* host, int port) {
    m_pStream = std::make_shared<CPacketStream>();
    UsableWinSocketLib();
    if (!StartSocket()) return ErrorBool(false, kFailureLog, "StartClientSocket:StartSocket");
    if (ConnectSocket(host, port)) return ErrorBool(true, kStateLog, "StartClientSocket NonBlock");
    CloseClientSocket();
    return ErrorBool(false, kFailureLog, "StartClientSocket:ConnectSocket");
}

void CUSocket_Client::CloseClientSocket() {
    // A Receive that is still running sees by the new stream that its connection has ended.
    m_pStream = std::make_shared<CPacketStream>();
    CloseSocket();
    DisableWinSocketLib();
    WriteSocket_Message(kStateLog, "CloseClientSocket");
}

bool CUSocket_Client::SendClientSocket(char const* data, int length, int header) {
    if (!data || length <= 0) return ErrorBool(false, kFailureLog, "Send No Date");
    std::string packet;
    if (!CPacketStream::MakePacket(packet, data, length, header)) return ErrorBool(false, kFailureLog, "SendSocket");
    return SendClientSocket(packet.data(), static_cast<int>(packet.size()));
}

bool CUSocket_Client::SendClientSocket(char const* data, int length) {
    if (!data || length <= 0) return ErrorBool(false, kFailureLog, "Send No Date");
    return SendSocket(data, length) || ErrorBool(false, kFailureLog, "SendSocket");
}

CPacketStream::State CUSocket_Client::Receive(ReadFunc onRead, int header, bool whole) {
    if (!IsUsableSocket() || !CPacketStream::IsHeader(header)) return CPacketStream::State::kLeft;
    // This copy keeps the stream alive while it reads, even when the callback closes the
    // connection and m_pStream lets go of it.
    auto const stream = m_pStream;
    return stream->Receive(*this, header, whole, [&](char* bytes, int count) {
        if (onRead) onRead(bytes, count);
        return m_pStream == stream;
    });
}

bool CUSocket_Client::RecvClientSocket_StaticFunc(ReadFunc onRead, int header) {
    CPacketStream::State const state = Receive(onRead, header, /*whole=*/false);
    // Only kLost closes. After kLeft the socket may already belong to a connection that the
    // callback has started, so it must be left alone.
    if (state != CPacketStream::State::kLost) return state == CPacketStream::State::kOpen;
    CloseClientSocket();
    return ErrorBool(false, kFailureLog, "Closed");
}

bool CUSocket_Client::RecvClientSocket_StaticFunc(ReadFunc onRead) {
    CPacketStream::State const state = Receive(onRead, CPacketStream::kPlainHeader, /*whole=*/true);
    if (state != CPacketStream::State::kLost) return state == CPacketStream::State::kOpen;
    CloseSocket();
    return ErrorBool(false, kFailureLog, "Closed");
}

int CUSocket_Client::OnReadFuncPtrI_Ptr(void*, int) { return LogSocketCall("Thread Function"); }
