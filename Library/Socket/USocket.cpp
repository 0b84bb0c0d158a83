/*
 * Wraps one IPv4 socket descriptor and turns the platform's answers into bools, numbers and
 * SOCKETRESULT codes, with a console line for many failures. A client calls `StartSocket` and
 * `ConnectSocket`; a server calls `StartSocket`, `BindSocket`, `ListenSocket` and then
 * `AcceptSocket`, whose id another object can attach. The methods share `m_nSocket`, and sending,
 * receiving and options check it before use. Calls whose failure needs sorting run through `Try`,
 * after which `errno` decides between a lost connection and a passing condition, so nothing that
 * could change `errno` may come between.
 */
#include "Library/Socket/USocket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdarg>
#include <cstdio>
#include <cstring>
#include <iterator>

namespace {

// Longer backlogs are cut to this.
constexpr int kMostBacklog = 5;
// Room for 2048 characters and the closing zero.
constexpr int kLineSize = 2049;

/// Calls the platform with a clean `errno`: an orderly end of the connection is told by leaving that at 0.
template <class Call>
int Try(Call call) {
    errno = 0;
    return static_cast<int>(call());
}

// Holds only straight after a failed `Try`. EAGAIN and EINTR aren't in the list: with them the
// connection still stands.
bool IsGone() {
    return errno == 0 || errno == ENETRESET || errno == ECONNABORTED || errno == ECONNRESET || errno == EPIPE;
}

// Longer text is cut to the buffer. The finished line is printed through "%s", so that percent
// signs in it aren't read as a format again.
void WriteLine(char const* format, va_list arguments) {
    char line[kLineSize] = {};
    std::vsnprintf(line, sizeof line, format, arguments);
    std::printf("%s", line);
    std::puts("\r");
}

// Prints and hands back the failure value, so that callers can report and return in one statement.
bool Fail(char const* line) { return CUSocket::ErrorBool(false, CUSocket::kFailureLog, "%s", line); }
int Fail(int result, char const* line) { return CUSocket::ErrorInt(result, CUSocket::kFailureLog, "%s", line); }

bool FindAddress(char const* host, in_addr& address) {
    address.s_addr = inet_addr(host);
    if (address.s_addr != INADDR_NONE) return true;
    hostent const* const found = gethostbyname(host);
    if (!found || found->h_addrtype != AF_INET || !found->h_addr_list[0]) return false;
    // The resolver's answer lies in storage that a later lookup may overwrite, hence the copy.
    std::memcpy(&address, found->h_addr_list[0], sizeof address);
    return true;
}

// `host` must already be in network byte order; the port is converted here.
sockaddr_in MakeAddress(int port, in_addr_t host = htonl(INADDR_ANY)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    address.sin_addr.s_addr = host;
    return address;
}

// `host` needs room for INET_ADDRSTRLEN characters, which includes the closing zero.
void GiveAddress(sockaddr_in const& address, char* host, unsigned int& port) {
    port = ntohs(address.sin_port);
    inet_ntop(AF_INET, &address.sin_addr, host, INET_ADDRSTRLEN);
}

using NameFunction = int (*)(int, sockaddr*, socklen_t*);

// `length` goes in as the room at `address` and comes out as the size of the name. It is left
// alone on failure.
bool FindName(NameFunction function, unsigned int id, sockaddr* address, int* length) {
    auto size = static_cast<socklen_t>(*length);
    if (function(static_cast<int>(id), address, &size) != 0) return false;
    *length = static_cast<int>(size);
    return true;
}

// `host` and `port` are written only on success.
bool FindName(NameFunction function, unsigned int id, char* host, unsigned int& port, char const* failure) {
    sockaddr_in address{};
    int length = sizeof address;
    if (!FindName(function, id, reinterpret_cast<sockaddr*>(&address), &length)) return Fail(failure);
    GiveAddress(address, host, port);
    return true;
}

}  // namespace

// Only forgets the descriptor; closing it is the work of `CloseSocket`.
void CUSocket::InitUSocket() {
    m_nSocket = kNoSocket;
    m_tAddress = {};
}

// Takes over a descriptor such as the one from `AcceptSocket`. It replaces the number without
// closing, so a socket held before must be closed or detached first.
bool CUSocket::Attach(unsigned int id) {
    m_nSocket = static_cast<int>(id);
    return IsUsableSocket();
}

// Connecting

bool CUSocket::StartSocket() {
    // A socket still held is closed first, so that a restart doesn't leak its descriptor.
    CloseSocket();
    m_tAddress = {};
    m_nSocket = socket(AF_INET, SOCK_STREAM, IPPROTO_TCP);
    if (!IsUsableSocket()) return Fail("StartSocket:socket");
    m_tAddress = MakeAddress(0);
    return true;
}

// False only means that there was nothing to close, which is why `StartSocket` can ignore it.
bool CUSocket::CloseSocket() {
    if (!IsUsableSocket()) return false;
    close(m_nSocket);
    Detach();
    return true;
}

// Needs the descriptor from `StartSocket`. True means connected or, on a non-blocking socket,
// still connecting; `Is_ConnectSelect` then tells how it ended.
bool CUSocket::ConnectSocket(char const* host, int port) {
    if (!host) return Fail("ConnectSocket:pIp=NULL");
    m_tAddress = MakeAddress(port);
    if (!FindAddress(host, m_tAddress.sin_addr)) return Fail("ConnectSocket:gethostbyname");
    auto const* const address = reinterpret_cast<sockaddr const*>(&m_tAddress);
    if (Try([&] { return connect(m_nSocket, address, sizeof m_tAddress); }) == 0) return true;
    if (errno == EAGAIN || errno == EINPROGRESS) return ErrorBool(true, kStateLog, "ConnectSocket:block");
    return Fail("ConnectSocket:connect");
}

// Binds to all local addresses. With port 0 the system chooses one, which `GetSockName` can tell.
bool CUSocket::BindSocket(int port) {
    sockaddr_in const address = MakeAddress(port);
    if (bind(m_nSocket, reinterpret_cast<sockaddr const*>(&address), sizeof address) == 0) return true;
    return Fail("BindSocket:bind");
}

bool CUSocket::ListenSocket(int backlog) {
    if (!IsUsableSocket()) return false;
    SetReuseAddr(1);
    return listen(m_nSocket, std::min(backlog, kMostBacklog)) == 0 || Fail("ListenSocket:listen");
}

// On a non-blocking socket with no client waiting this is true as well, with an `id` of all bits
// set. Callers must compare `id` with `kNoSocket` before they use it.
bool CUSocket::AcceptSocket(unsigned int& id) {
    int const accepted = Try([&] { return accept(m_nSocket, nullptr, nullptr); });
    id = static_cast<unsigned int>(accepted);
    if (accepted != kNoSocket) return true;
    return errno == EAGAIN ? ErrorBool(true, kStateLog, "AcceptSocket:accept:block") : Fail("AcceptSocket:accept");
}

// Sending and receiving

int CUSocket::SendOnce(char const* data, int length, int& sent, int flags, char const* disconnectLine) {
    // These two returns come before the call and leave `sent` as it was.
    if (!IsUsableSocket()) return SOCKETRESULT_GONE;
    if (!data || length <= 0) return SOCKETRESULT_NODATA;
    // Without MSG_NOSIGNAL a peer that has gone would end the process.
    sent = Try([&] { return send(m_nSocket, data, static_cast<std::size_t>(length), flags | MSG_NOSIGNAL); });
    if (sent > 0) return SOCKETRESULT_DONE;
    // With SOCKETRESULT_NONE `sent` is -1, so it may be added up only after SOCKETRESULT_DONE.
    return IsGone() ? Fail(SOCKETRESULT_GONE, disconnectLine) : SOCKETRESULT_NONE;
}

// The count is dropped, and a partial send also answers SOCKETRESULT_DONE. `SendV2` hands the
// count out, and `SendSocket` goes on until all is sent.
int CUSocket::Send(char const* data, int length, int flags) {
    int sent = 0;
    return SendOnce(data, length, sent, flags, "Send:disconnect");
}

int CUSocket::SendV2(char const* data, int length, int& sent, int flags) {
    return SendOnce(data, length, sent, flags, "SendV2:disconnect");
}

// A result of 0 bytes leaves `errno` at 0, which `IsGone` takes for the orderly end. When there is
// merely nothing to read, `got` becomes 0 instead of -1.
int CUSocket::Recv(char* buffer, int size, int& got, int flags) {
    if (!IsUsableSocket()) return SOCKETRESULT_GONE;
    if (!buffer || size <= 0) return SOCKETRESULT_NOBUFFER;
    got = Try([&] { return recv(m_nSocket, buffer, static_cast<std::size_t>(size), flags); });
    if (got > 0) return SOCKETRESULT_DONE;
    if (IsGone()) return Fail(SOCKETRESULT_GONE, "recv:disconnect");
    got = 0;
    return SOCKETRESULT_NONE;
}

int CUSocket::SendTo(char const* data, int length, sockaddr const* to, int toLength, int& sent, int flags) {
    if (!IsUsableSocket()) return SOCKETRESULT_GONE;
    if (!data || length <= 0) return SOCKETRESULT_NODATA;
    sent = Try([&] {
        return sendto(m_nSocket, data, static_cast<std::size_t>(length), flags | MSG_NOSIGNAL, to,
                      static_cast<socklen_t>(toLength));
    });
    if (sent > 0) return SOCKETRESULT_DONE;
    if (sent == 0) return SOCKETRESULT_NODATA;
    // A full buffer has its own answer here; other errors, a lost peer included, give
    // SOCKETRESULT_NONE.
    return errno == EAGAIN ? Fail(SOCKETRESULT_BLOCK, "recv:block") : SOCKETRESULT_NONE;
}

// Without a host it goes to the broadcast address, which the system allows only after SO_BROADCAST
// has been set. That address is all ones and so needs no change of byte order.
int CUSocket::SendTo(char const* data, int length, int port, char const* host, int& sent, int flags) {
    sockaddr_in address = MakeAddress(port, INADDR_BROADCAST);
    if (host && !FindAddress(host, address.sin_addr)) return SOCKETRESULT_NONE;
    return SendTo(data, length, reinterpret_cast<sockaddr const*>(&address), sizeof address, sent, flags);
}

// `from` and `fromLength` may both be null if the sender doesn't matter. Otherwise `fromLength`
// goes in as the room and comes out as the size of the address.
int CUSocket::RecvFrom(char* buffer, int size, sockaddr* from, int* fromLength, int& got, int flags) {
    if (!IsUsableSocket()) return SOCKETRESULT_GONE;
    if (!buffer || size <= 0) return SOCKETRESULT_NOBUFFER;
    auto length = static_cast<socklen_t>(fromLength ? *fromLength : 0);
    got = Try([&] {
        return recvfrom(m_nSocket, buffer, static_cast<std::size_t>(size), flags, from, fromLength ? &length : nullptr);
    });
    if (fromLength) *fromLength = static_cast<int>(length);
    if (got > 0) return SOCKETRESULT_DONE;
    // The size was checked above, so this is an empty datagram or, on a stream, the end of the
    // connection.
    if (got == 0) return SOCKETRESULT_NOBUFFER;
    got = 0;
    return SOCKETRESULT_NONE;
}

// `port` and `host` are set only with SOCKETRESULT_DONE; `host` needs INET_ADDRSTRLEN characters.
int CUSocket::RecvFrom(char* buffer, int size, int& port, char* host, int& got, int flags) {
    sockaddr_in from{};
    int length = sizeof from;
    int const result = RecvFrom(buffer, size, reinterpret_cast<sockaddr*>(&from), &length, got, flags);
    if (result != SOCKETRESULT_DONE) return result;
    unsigned int sender = 0;
    GiveAddress(from, host, sender);
    port = static_cast<int>(sender);
    return result;
}

bool CUSocket::SendSocket(char const* data, int length) {
    int total = 0;
    return SendSocket(data, length, total);
}

// Sends until everything is out. If 600 of 1000 bytes go at first, the next round starts at byte
// 600 with 400 to go. `total` tells how far it came, also on failure.
bool CUSocket::SendSocket(char const* data, int length, int& total) {
    total = 0;
    if (!data || length <= 0) return false;
    while (total < length) {
        int sent = 0;
        // MSG_DONTWAIT keeps even a blocking socket from waiting here, so that the only wait is
        // the limited one in `poll`.
        int const result = SendV2(data + total, length - total, sent, MSG_DONTWAIT);
        if (result == SOCKETRESULT_DONE) {
            total += sent;
            continue;
        }
        // `errno` still comes from the send, as `SendOnce` prints nothing before it answers
        // SOCKETRESULT_NONE.
        bool const isFull = result == SOCKETRESULT_NONE && (errno == EAGAIN || errno == EINTR);
        pollfd watched{m_nSocket, POLLOUT, 0};
        // Only 0, the timeout, gives up. After an error or a signal the next send shows what is
        // wrong. The limit holds for each wait, not for the whole transfer.
        if (isFull && poll(&watched, 1, kMostSendWait) != 0) continue;
        // Part of the data is out, and the peer could no longer tell where the next message
        // begins, so the connection is ended both ways. The descriptor stays open until
        // `CloseSocket`. If nothing was sent, the connection remains usable.
        if (total > 0) shutdown(m_nSocket, SHUT_RDWR);
        return false;
    }
    return true;
}

// Reads once: fewer bytes than `size` are a success too, and their number isn't handed out.
bool CUSocket::RecvSocket(char* buffer, int size, int flags) {
    if (!buffer || size <= 0) return false;
    int got = 0;
    return Recv(buffer, size, got, flags) == SOCKETRESULT_DONE || Fail("RecvSocket:Recv");
}

// Readiness

int CUSocket::IsReady(short events, int seconds, int microseconds, char const* name) {
    // Puts the calling method's name in front, as the three public checks share this code.
    auto const fail = [name](int result, char const* what) {
        return ErrorInt(result, kFailureLog, "%s:%s", name, what);
    };
    if (!IsUsableSocket()) return fail(0, "INVALID_SOCKET");
    constexpr int kMicro = 1'000'000;
    // Whole seconds are carried over, because `ppoll` refuses a nanosecond part of a full second
    // or more: 2 s and 1,500,000 µs become 3 s and 500,000,000 ns.
    timespec const time{seconds + microseconds / kMicro, microseconds % kMicro * 1000L};
    pollfd watched{m_nSocket, events, 0};
    int const ready = Try([&] { return ppoll(&watched, 1, &time, nullptr); });
    if (ready == 0) return 0;
    // 2 means a lost connection. Other failures answer 0, the same as a timeout.
    if (ready < 0) return fail(IsGone() ? 2 : 0, "select");
    // A descriptor that isn't open is told through `revents`, not through the return value. Errors
    // and hang-ups count as ready, so that the next send or receive meets them.
    return watched.revents & POLLNVAL ? fail(0, "select") : 1;
}

int CUSocket::Is_ReadSelect(int seconds, int microseconds) {
    return IsReady(POLLIN, seconds, microseconds, "Is_ReadSelect");
}

int CUSocket::Is_WriteSelect(int seconds, int microseconds) {
    return IsReady(POLLOUT, seconds, microseconds, "Is_WriteSelect");
}

int CUSocket::Is_ConnectSelect(int seconds, int microseconds) {
    int const ready = IsReady(POLLIN | POLLOUT, seconds, microseconds, "Is_ConnectSelect");
    // A failed connect makes the socket ready as well, so only the pending error tells success
    // from failure.
    return ready == 1 && GetError() != 0 ? Fail(0, "Is_ConnectSelect:GetError") : ready;
}

// Options

bool CUSocket::SetSocketOpt(int level, int option, char const* value, int length) {
    if (!IsUsableSocket()) return false;
    return setsockopt(m_nSocket, level, option, value, static_cast<socklen_t>(length)) >= 0 ||
           Fail("SetSocketOpt:setsockopt");
}

bool CUSocket::GetSocketOpt(int level, int option, char* value, int* length) {
    if (!IsUsableSocket()) return false;
    auto size = static_cast<socklen_t>(*length);
    if (getsockopt(m_nSocket, level, option, value, &size) < 0) return Fail("GetSocketOpt:getsockopt");
    *length = static_cast<int>(size);
    return true;
}

// If the platform refuses, two lines appear: the general one from `SetSocketOpt` and the caller's.
// Without a usable socket there is only the caller's.
bool CUSocket::SetOption(int level, int option, int value, char const* failure) {
    return SetSocketOpt(level, option, reinterpret_cast<char const*>(&value), sizeof value) || Fail(failure);
}

// 0 may be the option's value or a failure; only the printed line tells them apart.
int CUSocket::GetOption(int option, char const* failure) {
    int value = 0, length = sizeof value;
    return GetSocketOpt(SOL_SOCKET, option, reinterpret_cast<char*>(&value), &length) ? value : Fail(0, failure);
}

bool CUSocket::SetLinger(int on, int seconds, char const* failure) {
    linger const value{on, seconds};
    return SetSocketOpt(SOL_SOCKET, SO_LINGER, reinterpret_cast<char const*>(&value), sizeof value) || Fail(failure);
}

// A failure gives a zeroed value, which reads as switched off with 0 seconds.
linger CUSocket::GetLinger(char const* failure) {
    linger value{};
    int length = sizeof value;
    if (GetSocketOpt(SOL_SOCKET, SO_LINGER, reinterpret_cast<char*>(&value), &length)) return value;
    Fail(failure);
    return {};
}

bool CUSocket::SetDebug(int on) { return SetOption(SOL_SOCKET, SO_DEBUG, on, "SetDebug:SetSocketOpt"); }
bool CUSocket::SetReuseAddr(char on) { return SetOption(SOL_SOCKET, SO_REUSEADDR, on, "SetReuseAddr:SetSocketOpt"); }
bool CUSocket::SetKeepAlive(int on) { return SetOption(SOL_SOCKET, SO_KEEPALIVE, on, "SetKeepAlive:SetSocketOpt"); }
bool CUSocket::SetLinger(int on, int seconds) { return SetLinger(on, seconds, "SetLinger:SetSocketOpt"); }
// Switched on with 0 seconds, a later close drops unsent data and resets the connection instead of
// ending it in order.
bool CUSocket::SetLingerOnOff(bool on) { return SetLinger(on, 0, "SetLingerOnOff:SetSocketOpt"); }
// 0 or less switches lingering off.
bool CUSocket::SetLingerSeconds(int seconds) {
    return SetLinger(seconds > 0, seconds, "SetLingerSeconds:SetSocketOpt");
}
bool CUSocket::SetSendBufSize(int size) {
    return SetOption(SOL_SOCKET, SO_SNDBUF, size, "SetSendBufSize:SetSocketOpt");
}
bool CUSocket::SetReceiveBufSize(int size) {
    return SetOption(SOL_SOCKET, SO_RCVBUF, size, "SetReceiveBufSize:SetSocketOpt");
}
// Small sends then go out at once instead of being gathered while an acknowledgement is
// outstanding.
bool CUSocket::SetTcpNoDelay() {
    return SetOption(IPPROTO_TCP, TCP_NODELAY, 1, "SetTcpNoDelay:SetSocketOpt:Could Not Disable Nagle");
}

// Reading SO_ERROR also clears it, so a second call no longer shows the same error.
int CUSocket::GetError() { return GetOption(SO_ERROR, "GetError:GetSocketOpt"); }
int CUSocket::GetDebug() { return GetOption(SO_DEBUG, "GetDebug:GetSocketOpt"); }
int CUSocket::GetReuseAddr() { return GetOption(SO_REUSEADDR, "GetReuseAddr:GetSocketOpt"); }
int CUSocket::GetKeepAlive() { return GetOption(SO_KEEPALIVE, "GetKeepAlive:GetSocketOpt"); }
int CUSocket::GetLingerSeconds() { return GetLinger("GetLingerSeconds:GetSocketOpt").l_linger; }
bool CUSocket::GetLingerOnOff() { return GetLinger("GetLingerOnOff:GetSocketOpt").l_onoff == 1; }
// Linux doubles the size asked for to cover its own bookkeeping, so a buffer set to 8192 reads
// back as 16384.
int CUSocket::GetSendBufSize() { return GetOption(SO_SNDBUF, "GetSendBufSize:GetSocketOpt"); }
int CUSocket::GetReceiveBufSize() { return GetOption(SO_RCVBUF, "GetReceiveBufSize:GetSocketOpt"); }

// 1 on success, 0 without a usable socket, -1 when the platform refuses. The flags are read first,
// so that only O_NONBLOCK changes.
int CUSocket::SetNonBlock(bool on) {
    if (!IsUsableSocket()) return 0;
    int const flags = fcntl(m_nSocket, F_GETFL);
    if (flags == -1) return Fail(-1, "fcntl:F_GETFL");
    int const wanted = on ? flags | O_NONBLOCK : flags & ~O_NONBLOCK;
    return fcntl(m_nSocket, F_SETFL, wanted) == -1 ? Fail(-1, "fcntl:F_SETFL") : 1;
}

// Addresses

bool CUSocket::GetPeerName(sockaddr* address, int* length) {
    return IsUsableSocket() && GetPeerName(GetSocketID(), address, length);
}
bool CUSocket::GetPeerName(char* host, unsigned int& port) {
    return IsUsableSocket() && GetPeerName(GetSocketID(), host, port);
}
bool CUSocket::GetPeerName(unsigned int id, sockaddr* address, int* length) {
    return FindName(getpeername, id, address, length);
}
// Unlike the form that fills a `sockaddr`, this one prints a line on failure.
bool CUSocket::GetPeerName(unsigned int id, char* host, unsigned int& port) {
    return FindName(getpeername, id, host, port, "GetPeerName:GetPeerName");
}
bool CUSocket::GetSockName(sockaddr* address, int* length) {
    return IsUsableSocket() && GetSockName(GetSocketID(), address, length);
}
bool CUSocket::GetSockName(char* host, unsigned int& port) {
    return IsUsableSocket() && GetSockName(GetSocketID(), host, port);
}
bool CUSocket::GetSockName(unsigned int id, sockaddr* address, int* length) {
    return FindName(getsockname, id, address, length);
}
bool CUSocket::GetSockName(unsigned int id, char* host, unsigned int& port) {
    return FindName(getsockname, id, host, port, "GetSockName:GetSockName");
}

// A null or empty host leaves the address at INADDR_ANY, as for binding. `length` is set even if
// the lookup then fails.
bool CUSocket::ToSockAddressHost(sockaddr_in* out, int& length, char const* host, unsigned int port) {
    if (!out) return false;
    length = sizeof *out;
    *out = MakeAddress(static_cast<int>(port));
    return !host || !*host || FindAddress(host, out->sin_addr);
}

// Looks up by name, or with `byAddress` at 1 from a dotted address back to the name. The result
// belongs to the library and may be overwritten by the next lookup, so it must be copied and not
// freed.
hostent* CUSocket::GetHostIPAddress(char const* host, int byAddress) {
    if (!host) return nullptr;
    if (byAddress != 1) return gethostbyname(host);
    in_addr address{};
    return inet_aton(host, &address) ? gethostbyaddr(&address, sizeof address, AF_INET) : nullptr;
}

// Console lines

std::string CUSocket::GetSocketStateString(int flags) {
    // In the order of the bits.
    static constexpr char const* kNames[] = {"CREATE_THREAD", "CREATE_THREADEVENT",
                                             "CREATE_ASYNC",  "ACCEPT",
                                             "ACCEPT_ERROR",  "CONNECT",
                                             "CONNECT_ERROR", "SEND",
                                             "SEND_ERROR",    "RECV",
                                             "RECV_ERROR",    "CLOSE",
                                             "CLOSE_ERROR",   "SELECT_ERROR",
                                             "TIMEOUT_ERROR", "THREAD",
                                             "ERROR"};
    if (flags == 0) return "SOCKET_STATE_NONE";
    std::string text;
    // Flags 0x22 have bits 1 and 5 set and give
    // "[SOCKET_STATE_CREATE_THREADEVENT][SOCKET_STATE_CONNECT]". Bits beyond the table add
    // nothing.
    for (int bit = 0; bit < static_cast<int>(std::size(kNames)); ++bit) {
        if (flags >> bit & 1) text.append("[SOCKET_STATE_").append(kNames[bit]).append("]");
    }
    return text;
}

// Prints the names and returns the flags unchanged; nothing is stored.
int CUSocket::SetSocketState(int flags) {
    return ErrorInt(flags, kStateLog, "%s", GetSocketStateString(flags).c_str());
}

// The first argument isn't used, and neither are the two numbers of the next overload.
void CUSocket::WriteSocket_Message(char const*, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    WriteLine(format, arguments);
    va_end(arguments);
}

void CUSocket::WriteSocket_Message(char const*, int, int, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    WriteLine(format, arguments);
    va_end(arguments);
}

// Variable arguments can't be passed on as they are, so each of these functions opens its own list
// for `WriteLine`. `result` only passes through.
bool CUSocket::ErrorBool(bool result, char const*, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    WriteLine(format, arguments);
    va_end(arguments);
    return result;
}

int CUSocket::ErrorInt(int result, char const*, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    WriteLine(format, arguments);
    va_end(arguments);
    return result;
}
