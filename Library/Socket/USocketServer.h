#pragma once

#include <deque>
#include <memory>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Socket/SocketPackets.h"

/// Accepts clients and exchanges packets with them (see `CPacketStream`). Nothing runs by itself: call an accept and a
/// receive again and again. Callbacks may close any client, and the server.
///
/// A client's id is its socket. A callback is given a pointer to it.
class CUSocket_Server : public CUSocket {
public:
    using ClientFunc = int (*)(void* id);
    using ReadFunc = int (*)(void* id, void* bytes, int count);

    static constexpr unsigned int kAllClients = static_cast<unsigned int>(kNoSocket);
    static constexpr std::size_t kMostPackets = 4096;

    // For the two ThreadFuncs. Any may be null.
    ClientFunc m_pAcceptFunc = nullptr;
    ReadFunc m_pReadFunc = nullptr;
    ClientFunc m_pCloseFunc = nullptr;

    ~CUSocket_Server() override { CloseClients(); }

    bool StartServerSocket(int port);
    /// With all its clients.
    void CloseServerSocket();
    /// Closes one client.
    void CloseServerSocket(unsigned int id);
    int TotalClients() const { return m_vClients.TotalVector(); }

    // Sending, to one client or to kAllClients. Those to whom that fails are closed when it is for all, and stay when
    // it is for one. `onClose` isn't told of those closed here, and what they sent last is lost.

    /// Sends one packet with a header of that size.
    bool SendServerSocket(unsigned int id, char const* data, int length, int header);
    /// Sends the bytes as they are.
    bool SendServerSocket(unsigned int id, char const* data, int length);
    bool SendServerSocketAll(char const* data, int length, int header) {
        return SendServerSocket(kAllClients, data, length, header);
    }
    bool SendServerSocketAll(char const* data, int length) { return SendServerSocket(kAllClients, data, length); }

    /// Takes one client in. While the server's own socket blocks, this waits for it. Always true: don't loop on it.
    bool AcceptServerSocket_StaticFunc(ClientFunc onAccept);
    bool AcceptServerSocket_StaticThreadFunc() { return AcceptServerSocket_StaticFunc(m_pAcceptFunc); }

    // Each hands out the packets that have arrived and puts them into the queue. The forms without a header size are
    // for headers of 4 bytes, which are handed out too.

    /// From one client. False when it isn't connected any more.
    bool RecvServerSocket_StaticFunc(unsigned int id, ReadFunc onRead, int header);
    bool RecvServerSocket_StaticFunc(unsigned int id, ReadFunc onRead);
    /// From all. `onClose` is told of those that turn out to be gone.
    bool RecvServerSocket_StaticFunc(ReadFunc onRead, ClientFunc onClose, int header);
    bool RecvServerSocket_StaticFunc(ReadFunc onRead, ClientFunc onClose);
    bool RecvServerSocket_StaticThreadFunc() { return RecvServerSocket_StaticFunc(m_pReadFunc, m_pCloseFunc); }

    /// Takes the oldest packet out of the queue, which keeps the latest kMostPackets. False when it is empty.
    bool TakePacket(tagSocketPacket_String& packet);

    // Callbacks that only log.

    static int OnAcceptFuncPtr_Ptr(void* id);
    static int OnReadFuncPtrPtrI_Ptr(void* id, void* bytes, int count);
    static int OnCloseFuncPtr_Ptr(void* id);

private:
    using Stream = std::shared_ptr<CPacketStream>;

    /// Closes a client and takes it out of the list: always both, since its number may soon be another file's.
    void DropClient(int index);
    void CloseClients();
    CPacketStream::State ReceiveFrom(int index, ReadFunc onRead, int header, bool whole);
    bool ReceiveFromOne(unsigned int id, ReadFunc onRead, int header, bool whole);
    bool ReceiveFromAll(ReadFunc onRead, ClientFunc onClose, int header, bool whole);

    CTPairVector<unsigned int, Stream>
        m_vClients;  ///< In the order accepted. The stream tells a client from a later one.
    std::deque<tagSocketPacket_String> m_qPackets;
};
