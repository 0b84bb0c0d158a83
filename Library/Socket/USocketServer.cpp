/*
 * Listens on a port, keeps a list of accepted clients, and sends to and receives from them. Each
 * entry pairs a client's socket id with its own packet stream; a temporary CUSocket borrows the id
 * for each transfer. Received packets go into a queue and to the callback. Since callbacks may
 * change the list in the middle of a receive, clients are found again by their stream and not by
 * index or id.
 */
#include "Library/Socket/USocketServer.h"

#include <utility>

#include "Library/Socket/SocketLog.h"

namespace {

using State = CPacketStream::State;

constexpr int kBacklog = 5;

bool SendThrough(unsigned int id, char const* data, int length) {
    CUSocket socket;
    socket.Attach(id);
    bool const sent = socket.SendSocket(data, length);
    // Without this the end of the scope would close the client's connection after each send.
    socket.Detach();
    return sent;
}

}  // namespace

bool CUSocket_Server::StartServerSocket(int port) {
    UsableWinSocketLib();
    if (!StartSocket()) return ErrorBool(false, kFailureLog, "StartServerSocket:StartSocket");
    SetLingerOnOff(false);
    // Has to come before BindSocket, since binding is when the option counts: it lets a restarted
    // server take a port on which old connections are still winding down.
    SetReuseAddr(1);
    if (!BindSocket(port)) return ErrorBool(false, kFailureLog, "StartServerSocket:BindSocket");
    if (!ListenSocket(kBacklog)) return ErrorBool(false, kFailureLog, "StartServerSocket:ListenSocket");
    return ErrorBool(true, kStateLog, "StartServerSocket");
}

void CUSocket_Server::CloseServerSocket() {
    CloseClients();
    CloseSocket();
    DisableWinSocketLib();
}

void CUSocket_Server::CloseServerSocket(unsigned int id) { DropClient(m_vClients.FindBeginVector(id)); }

void CUSocket_Server::DropClient(int index) {
    // Callers pass the result of a search straight on, so a client that isn't found ends here.
    if (!m_vClients.IsUsableArray(index)) return;
    // Takes the socket over for good: with no Detach, its destructor closes the client when the
    // method returns, after the entry has been removed.
    CUSocket closing;
    closing.Attach(m_vClients[index].first);
    m_vClients.DelVector(index);
}

void CUSocket_Server::CloseClients() {
    while (!m_vClients.IsEmpty()) DropClient(0);
}

// Sending

bool CUSocket_Server::SendServerSocket(unsigned int id, char const* data, int length, int header) {
    if (!data || length <= 0) return ErrorBool(false, kFailureLog, "Send No Date");
    std::string packet;
    if (!CPacketStream::MakePacket(packet, data, length, header)) return ErrorBool(false, kFailureLog, "SendSocket");
    return SendServerSocket(id, packet.data(), static_cast<int>(packet.size()));
}

bool CUSocket_Server::SendServerSocket(unsigned int id, char const* data, int length) {
    if (!data || length <= 0) return ErrorBool(false, kFailureLog, "Send No Date");
    if (id != kAllClients) {
        // An id that has left the list may be another file's by now.
        bool const sent = m_vClients.FindBeginVector(id) >= 0 && SendThrough(id, data, length);
        return sent || ErrorBool(false, kFailureLog, "SendSocket");
    }
    // Runs backwards so that removing an entry shifts only clients already served. With three
    // clients of which the one at 1 fails, the one from 2 moves to 1 and the loop goes on at 0.
    for (int i = m_vClients.TotalVector() - 1; i >= 0; --i) {
        unsigned int const client = m_vClients[i].first;
        if (SendThrough(client, data, length)) continue;
        WriteSocket_Message(kStateLog, "SendServerSocket Error %d", static_cast<int>(client));
        DropClient(i);
    }
    // True even when some sends failed: those clients have been dropped.
    return true;
}

// Accepting and receiving

bool CUSocket_Server::AcceptServerSocket_StaticFunc(ClientFunc onAccept) {
    unsigned int id = kAllClients;
    // A non-blocking socket with nobody waiting answers true without an id, so the result alone
    // doesn't tell whether a client came.
    if (!AcceptSocket(id) || id == kAllClients) return true;
    // Listed before the callback runs, so that the callback can already send to the client or
    // close it.
    m_vClients.AddVector(id, std::make_shared<CPacketStream>());
    if (onAccept) onAccept(&id);
    return true;
}

CPacketStream::State CUSocket_Server::ReceiveFrom(int index, ReadFunc onRead, int header, bool whole) {
    // Id and stream are copied out first, because a callback can remove or shift the entry at
    // `index`.
    unsigned int const id = m_vClients[index].first;
    Stream const stream = m_vClients[index].second;
    CUSocket socket;
    socket.Attach(id);
    State const state = stream->Receive(socket, header, whole, [&](char* bytes, int count) {
        if (m_qPackets.size() >= kMostPackets) m_qPackets.pop_front();
        m_qPackets.emplace_back().SetSocketPacket(id, bytes, count);
        // A fresh copy for each packet: a callback that writes through the pointer can't change
        // the id used for the packets after it.
        unsigned int told = id;
        if (onRead) onRead(&told, bytes, count);
        // Looked up by stream, since the platform may give a closed client's number to a new one.
        return m_vClients.FindTypeBeginVector(stream) >= 0;
    });
    // Comes before DropClient, which closes the socket itself; otherwise it would be closed twice.
    socket.Detach();
    if (state == State::kLost) {
        DropClient(m_vClients.FindTypeBeginVector(stream));
        ErrorBool(false, kFailureLog, "Closed");
    }
    return state;
}

bool CUSocket_Server::ReceiveFromOne(unsigned int id, ReadFunc onRead, int header, bool whole) {
    int const index = m_vClients.FindBeginVector(id);
    return index >= 0 && CPacketStream::IsHeader(header) && ReceiveFrom(index, onRead, header, whole) == State::kOpen;
}

bool CUSocket_Server::ReceiveFromAll(ReadFunc onRead, ClientFunc onClose, int header, bool whole) {
    if (!CPacketStream::IsHeader(header)) return false;
    for (int i = 0; i < m_vClients.TotalVector();) {
        unsigned int id = m_vClients[i].first;
        Stream const stream = m_vClients[i].second;
        // A lost client is already closed and off the list here, so `onClose` gets the id saved
        // above.
        if (ReceiveFrom(i, onRead, header, whole) == State::kLost && onClose) onClose(&id);
        // The callbacks may have closed this client or others.
        int const now = m_vClients.FindTypeBeginVector(stream);
        // A client still listed is stepped over from where it is now. If it is gone, `i` stays:
        // when B of A, B, C is lost at 1, C moves to 1 and is next.
        if (now >= 0) i = now + 1;
    }
    return true;
}

bool CUSocket_Server::RecvServerSocket_StaticFunc(unsigned int id, ReadFunc onRead, int header) {
    return ReceiveFromOne(id, onRead, header, /*whole=*/false);
}
bool CUSocket_Server::RecvServerSocket_StaticFunc(unsigned int id, ReadFunc onRead) {
    return ReceiveFromOne(id, onRead, CPacketStream::kPlainHeader, /*whole=*/true);
}
bool CUSocket_Server::RecvServerSocket_StaticFunc(ReadFunc onRead, ClientFunc onClose, int header) {
    return ReceiveFromAll(onRead, onClose, header, /*whole=*/false);
}
bool CUSocket_Server::RecvServerSocket_StaticFunc(ReadFunc onRead, ClientFunc onClose) {
    return ReceiveFromAll(onRead, onClose, CPacketStream::kPlainHeader, /*whole=*/true);
}

bool CUSocket_Server::TakePacket(tagSocketPacket_String& packet) {
    if (m_qPackets.empty()) return false;
    packet = std::move(m_qPackets.front());
    m_qPackets.pop_front();
    return true;
}

int CUSocket_Server::OnAcceptFuncPtr_Ptr(void*) { return LogSocketCall("Accept Thread Function"); }
int CUSocket_Server::OnReadFuncPtrPtrI_Ptr(void*, void*, int) { return LogSocketCall("Read Thread Function"); }
int CUSocket_Server::OnCloseFuncPtr_Ptr(void*) { return LogSocketCall("Accept Thread Function"); }
