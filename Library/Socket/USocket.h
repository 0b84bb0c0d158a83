#pragma once

#include <netdb.h>
#include <netinet/in.h>

#include <string>

/// What the operations that send and receive answer.
enum SOCKETRESULT {
    SOCKETRESULT_NONE = 0,  ///< Nothing done: a failure that may pass, or nothing to receive.
    SOCKETRESULT_DONE = 1,  ///< At least one byte went through.
    SOCKETRESULT_GONE = 2,  ///< No socket, or the connection is gone.
    SOCKETRESULT_BLOCK = 32,
    SOCKETRESULT_NOBUFFER = 256,
    SOCKETRESULT_NODATA = 512,
};

/// For diagnostics: see `CUSocket::GetSocketStateString`.
enum SOCKETSTATE {
    SOCKET_STATE_CREATE_THREAD = 0x1,
    SOCKET_STATE_CREATE_THREADEVENT = 0x2,
    SOCKET_STATE_CREATE_ASYNC = 0x4,
    SOCKET_STATE_ACCEPT = 0x8,
    SOCKET_STATE_ACCEPT_ERROR = 0x10,
    SOCKET_STATE_CONNECT = 0x20,
    SOCKET_STATE_CONNECT_ERROR = 0x40,
    SOCKET_STATE_SEND = 0x80,
    SOCKET_STATE_SEND_ERROR = 0x100,
    SOCKET_STATE_RECV = 0x200,
    SOCKET_STATE_RECV_ERROR = 0x400,
    SOCKET_STATE_CLOSE = 0x800,
    SOCKET_STATE_CLOSE_ERROR = 0x1000,
    SOCKET_STATE_SELECT_ERROR = 0x2000,
    SOCKET_STATE_TIMEOUT_ERROR = 0x4000,
    SOCKET_STATE_THREAD = 0x8000,
    SOCKET_STATE_ERROR = 0x10000,
};

/// One TCP socket for IPv4, closed with the object. Every failure writes a line to the console.
///
/// Ids are the platform's; an unsigned one that stands for no socket has all bits set. Ports are in host order.
/// Addresses are written as text into buffers of at least 16 bytes.
class CUSocket {
public:
    static constexpr int kNoSocket = -1;
    /// The milliseconds for which `SendSocket` waits for a peer to read on.
    static constexpr int kMostSendWait = 1000;

    CUSocket() { InitUSocket(); }
    virtual ~CUSocket() { FreeUSocket(); }
    CUSocket(CUSocket const&) = delete;
    CUSocket& operator=(CUSocket const&) = delete;

    void InitUSocket();
    void FreeUSocket() { CloseSocket(); }

    /// Borrows a socket: `Detach` before the object ends, or that closes it. The one held before stays open.
    bool Attach(unsigned int id);
    void Detach() { m_nSocket = kNoSocket; }
    bool IsUsableSocket() const { return m_nSocket != kNoSocket; }
    unsigned int GetSocketID() const { return static_cast<unsigned int>(m_nSocket); }

    // Connecting

    /// Makes a new socket. The one held before is closed.
    bool StartSocket();
    bool CloseSocket();
    /// Also true while a non-blocking socket is still connecting: then ask `Is_ConnectSelect`.
    bool ConnectSocket(char const* host, int port);
    bool BindSocket(int port);
    /// The backlog is 5 at most.
    bool ListenSocket(int backlog);
    /// Also true, without an id, when nobody waits at a non-blocking socket.
    bool AcceptSocket(unsigned int& id);

    // Sending and receiving: a SOCKETRESULT_, unless they answer a bool. `flags` are the platform's.

    int Send(char const* data, int length, int flags);
    /// `sent` receives the platform's result.
    int SendV2(char const* data, int length, int& sent, int flags);
    int Recv(char* buffer, int size, int& got, int flags);
    int SendTo(char const* data, int length, sockaddr const* to, int toLength, int& sent, int flags);
    /// A null host is the broadcast address.
    int SendTo(char const* data, int length, int port, char const* host, int& sent, int flags);
    int RecvFrom(char* buffer, int size, sockaddr* from, int* fromLength, int& got, int flags);
    int RecvFrom(char* buffer, int size, int& port, char* host, int& got, int flags);

    /// Sends all bytes. When only a part can be sent, the connection is shut down, since the peer would misread all
    /// that follows.
    bool SendSocket(char const* data, int length);
    bool SendSocket(char const* data, int length, int& total);
    bool RecvSocket(char* buffer, int size, int flags);

    // Readiness: 0 when it isn't within the time, 1 when it is, 2 when the connection is gone.

    int Is_ReadSelect(int seconds, int microseconds);
    int Is_WriteSelect(int seconds, int microseconds);
    int Is_ConnectSelect(int seconds, int microseconds);

    // Options. The gets answer 0 when they fail.

    bool SetSocketOpt(int level, int option, char const* value, int length);
    bool GetSocketOpt(int level, int option, char* value, int* length);
    bool SetDebug(int on);
    bool SetReuseAddr(char on);
    bool SetKeepAlive(int on);
    bool SetLinger(int on, int seconds);
    bool SetLingerOnOff(bool on);
    bool SetLingerSeconds(int seconds);
    bool SetSendBufSize(int size);
    bool SetReceiveBufSize(int size);
    bool SetTcpNoDelay();
    /// Takes the error that is pending at the socket.
    int GetError();
    int GetDebug();
    int GetReuseAddr();
    int GetKeepAlive();
    int GetLingerSeconds();
    bool GetLingerOnOff();
    int GetSendBufSize();
    int GetReceiveBufSize();
    /// 1, 0 without a socket, or -1.
    int SetNonBlock(bool on);

    // Addresses: of the other end (peer) or of this one, for the socket held or for any other.

    bool GetPeerName(sockaddr* address, int* length);
    bool GetPeerName(char* host, unsigned int& port);
    static bool GetPeerName(unsigned int id, sockaddr* address, int* length);
    static bool GetPeerName(unsigned int id, char* host, unsigned int& port);
    bool GetSockName(sockaddr* address, int* length);
    bool GetSockName(char* host, unsigned int& port);
    static bool GetSockName(unsigned int id, sockaddr* address, int* length);
    static bool GetSockName(unsigned int id, char* host, unsigned int& port);

    /// Of an address or a name; of this machine for a null or empty host.
    static bool ToSockAddressHost(sockaddr_in* out, int& length, char const* host, unsigned int port);
    /// The platform's record, good until the next look-up; null when there is none. With `byAddress` 1 the host is an
    /// address.
    static hostent* GetHostIPAddress(char const* host, int byAddress);

    /// The platform needs neither start-up nor shut-down.
    static bool UsableWinSocketLib() { return true; }
    static void DisableWinSocketLib() {}

    // Console lines. `log` names the kind, kStateLog or kFailureLog; the console shows both alike.

    static constexpr char const* kStateLog = "File_Socket.txt";
    static constexpr char const* kFailureLog = "File_Error.txt";

    static std::string GetSocketStateString(int flags);
    /// Writes the flags as a line and returns them.
    static int SetSocketState(int flags);
    [[gnu::format(printf, 2, 3)]] static void WriteSocket_Message(char const* log, char const* format, ...);
    [[gnu::format(printf, 4, 5)]] static void WriteSocket_Message(char const* log, int, int, char const* format, ...);
    /// These return `result`.
    [[gnu::format(printf, 3, 4)]] static bool ErrorBool(bool result, char const* log, char const* format, ...);
    [[gnu::format(printf, 3, 4)]] static int ErrorInt(int result, char const* log, char const* format, ...);

private:
    int SendOnce(char const* data, int length, int& sent, int flags, char const* disconnectLine);
    bool SetOption(int level, int option, int value, char const* failure);
    int GetOption(int option, char const* failure);
    bool SetLinger(int on, int seconds, char const* failure);
    linger GetLinger(char const* failure);
    int IsReady(short events, int seconds, int microseconds, char const* name);

    int m_nSocket;
    sockaddr_in m_tAddress;  ///< Of the last start or connection.
};
