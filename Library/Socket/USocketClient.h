#pragma once

#include <memory>

#include "Library/Socket/SocketPackets.h"

/// A connection to a server, with which it exchanges packets (see `CPacketStream`). Nothing runs by itself: call a
/// receive again and again. Its callback may close the connection, or start another.
class CUSocket_Client : public CUSocket {
public:
    using ReadFunc = int (*)(void* bytes, int count);

    ReadFunc m_pReadFunc = nullptr;  ///< For `RecvClientSocket_StaticThreadFunc`.

    /// A non-blocking start has to connect within a millisecond.
    bool StartClientSocket(char const* host, int port, bool nonBlock);
    bool StartClientSocket(char const* host, int port);
    void CloseClientSocket();

    /// Sends one packet with a header of that size.
    bool SendClientSocket(char const* data, int length, int header);
    /// Sends the bytes as they are.
    bool SendClientSocket(char const* data, int length);

    // Each hands out the packets that have arrived. False when there is no connection any more.

    bool RecvClientSocket_StaticFunc(ReadFunc onRead, int header);
    /// For headers of 4 bytes, which are handed out too.
    bool RecvClientSocket_StaticFunc(ReadFunc onRead);
    bool RecvClientSocket_StaticThreadFunc() { return RecvClientSocket_StaticFunc(m_pReadFunc); }

    /// A callback that only logs.
    static int OnReadFuncPtrI_Ptr(void* bytes, int count);

private:
    CPacketStream::State Receive(ReadFunc onRead, int header, bool whole);

    std::shared_ptr<CPacketStream> m_pStream = std::make_shared<CPacketStream>();  ///< A new one for each connection.
};
