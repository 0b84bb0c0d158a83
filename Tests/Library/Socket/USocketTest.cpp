/*
 * Exercises a socket wrapper on real loopback connections: transfers and their result codes,
 * waiting, options, addresses and calls that must be refused. The fixture uses three sockets:
 * listener takes a port chosen by the system, client connects to it, and server adopts the
 * accepted connection. Tests then act on both ends from one thread, except where a slow reader
 * needs its own.
 */
#include "Library/Socket/USocket.h"

#include <gtest/gtest.h>
#include <sys/socket.h>

#include <cerrno>
#include <chrono>
#include <cstring>
#include <thread>

namespace {

constexpr char const* kHere = "127.0.0.1";

/// Two connected sockets.
class USocket : public testing::Test {
protected:
    void SetUp() override {
        // The chain stops at the first failure, and its order matters: the port is bound before
        // listening and read back after it.
        ASSERT_TRUE(listener.StartSocket() && listener.BindSocket(0) && listener.ListenSocket(10));
        char host[16];
        ASSERT_TRUE(listener.GetSockName(host, port));
        ASSERT_TRUE(client.StartSocket() && client.ConnectSocket(kHere, static_cast<int>(port)));
        unsigned int id = 0;
        // Accepting yields a bare number, which Attach turns into a socket object.
        ASSERT_TRUE(listener.AcceptSocket(id) && server.Attach(id));
    }

    CUSocket listener, client, server;
    unsigned int port = 0;
    char buffer[100] = {};
    int count = 0;
};

TEST_F(USocket, ExchangesBytesAndTellsTheEnd) {
    EXPECT_EQ(server.Is_ReadSelect(0, 0), 0);
    EXPECT_EQ(server.Is_WriteSelect(0, 0), 1);
    EXPECT_EQ(client.Send("hello", 5, 0), SOCKETRESULT_DONE);
    EXPECT_EQ(server.Is_ReadSelect(1, 0), 1);
    EXPECT_EQ(server.Recv(buffer, sizeof buffer, count, 0), SOCKETRESULT_DONE);
    EXPECT_EQ(std::string(buffer, count), "hello");

    EXPECT_EQ(server.SetNonBlock(true), 1);
    // No data on an open connection must be told apart from a closed one, and count goes back from
    // 5 to 0.
    EXPECT_EQ(server.Recv(buffer, sizeof buffer, count, 0), SOCKETRESULT_NONE);
    EXPECT_EQ(count, 0);
    client.CloseSocket();
    EXPECT_FALSE(client.CloseSocket());
    // The end of a stream is a read of zero bytes, which leaves errno alone, so the old value must
    // not be taken for "nothing there yet".
    errno = EAGAIN;  // left over from an earlier call
    EXPECT_EQ(server.Is_ReadSelect(1, 0), 1);
    EXPECT_EQ(server.Recv(buffer, sizeof buffer, count, 0), SOCKETRESULT_GONE);

    // The first send to a peer that has gone is answered with a reset, and the next must not end the process.
    server.SendSocket("x", 1);
    server.Is_ReadSelect(1, 0);
    EXPECT_FALSE(server.SendSocket("x", 1));
    EXPECT_EQ(server.Send("x", 1, 0), SOCKETRESULT_GONE);
}

TEST_F(USocket, APeerThatDoesNotReadLosesTheConnection) {
    std::string const much(50'000'000, 'x');
    auto const start = std::chrono::steady_clock::now();
    // This is far more than the buffers on both ends hold, and client never reads, so sending
    // stalls partway: some bytes are counted, but the call fails within a bounded time.
    EXPECT_FALSE(server.SendSocket(much.data(), static_cast<int>(much.size()), count));
    EXPECT_GT(count, 0);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(20));
    // After giving up in the middle of the data, the connection counts as gone for later sends
    // too.
    EXPECT_EQ(server.Send("x", 1, 0), SOCKETRESULT_GONE);
    EXPECT_EQ(server.SendV2("x", 1, count, 0), SOCKETRESULT_GONE);
}

TEST_F(USocket, APeerThatReadsSlowlyGetsAll) {
    // Little is under way at a time, so the sender has to wait for the reader.
    client.SetReceiveBufSize(50'000);
    server.SetSendBufSize(50'000);
    std::string const much(5'000'000, 'x');
    std::size_t read = 0;
    std::thread reader([&] {
        // Each part is 50,000 bytes, so there are 100 of them, and the pauses alone add up to 1.5
        // seconds.
        std::string part(much.size() / 100, '\0');
        for (int got = 0; client.Recv(part.data(), static_cast<int>(part.size()), got, MSG_WAITALL) == 1;) {
            read += got;
            std::this_thread::sleep_for(std::chrono::milliseconds(15));
        }
    });
    EXPECT_TRUE(server.SendSocket(much.data(), static_cast<int>(much.size())));
    // The reader's loop ends when the connection does, so closing has to come before join, which
    // would otherwise wait forever.
    server.CloseSocket();
    reader.join();
    // Reading the plain counter is fine here, as the thread that wrote it has been joined.
    EXPECT_EQ(read, much.size());
}

TEST_F(USocket, RefusesWithoutSocketOrData) {
    EXPECT_EQ(client.SendV2("x", 0, count, 0), SOCKETRESULT_NODATA);
    EXPECT_EQ(client.Send(nullptr, 5, 0), SOCKETRESULT_NODATA);
    EXPECT_EQ(client.Recv(buffer, 0, count, 0), SOCKETRESULT_NOBUFFER);
    EXPECT_FALSE(client.SendSocket("x", 0));
    // Never started, so it has no descriptor: transfers report a lost connection, and waits and
    // settings report failure.
    CUSocket none;
    EXPECT_EQ(none.Send("x", 1, 0), SOCKETRESULT_GONE);
    EXPECT_EQ(none.Recv(buffer, 1, count, 0), SOCKETRESULT_GONE);
    EXPECT_EQ(none.SendTo("x", 1, 5, kHere, count, 0), SOCKETRESULT_GONE);
    EXPECT_EQ(none.Is_ReadSelect(0, 0), 0);
    EXPECT_EQ(none.SetNonBlock(true), 0);
    EXPECT_FALSE(none.SetKeepAlive(1));
    EXPECT_FALSE(none.ListenSocket(1));
    // All bits set is -1, the value that stands for no descriptor.
    EXPECT_FALSE(none.Attach(static_cast<unsigned int>(-1)));
}

TEST_F(USocket, KeepsItsOptions) {
    EXPECT_TRUE(client.SetLingerSeconds(10));
    EXPECT_TRUE(client.GetLingerOnOff());
    EXPECT_EQ(client.GetLingerSeconds(), 10);
    // Zero seconds switches lingering off instead of setting an empty wait.
    EXPECT_TRUE(client.SetLingerSeconds(0));
    EXPECT_FALSE(client.GetLingerOnOff());
    EXPECT_TRUE(client.SetKeepAlive(1) && client.SetTcpNoDelay() && client.SetReceiveBufSize(10'000));
    EXPECT_EQ(client.GetKeepAlive(), 1);
    // The system may grant more than was asked for; Linux doubles the value.
    EXPECT_GE(client.GetReceiveBufSize(), 10'000);
    EXPECT_EQ(client.GetError(), 0);
    // No test sets this, so starting or binding the listener must have done it.
    EXPECT_EQ(listener.GetReuseAddr(), 1);
}

TEST_F(USocket, FindsAddresses) {
    char host[16] = {};
    unsigned int peer = 0;
    EXPECT_TRUE(client.GetPeerName(host, peer));
    EXPECT_STREQ(host, kHere);
    EXPECT_EQ(peer, port);
    sockaddr_in address{};
    int length = 0;
    EXPECT_TRUE(CUSocket::ToSockAddressHost(&address, length, kHere, 80));
    // The size of an IPv4 socket address.
    EXPECT_EQ(length, 16);
    EXPECT_EQ(ntohl(address.sin_addr.s_addr), 0x7F000001u);
    EXPECT_EQ(ntohs(address.sin_port), 80);
    EXPECT_TRUE(CUSocket::ToSockAddressHost(&address, length, "", 80));
    EXPECT_EQ(address.sin_addr.s_addr, 0u);
    EXPECT_FALSE(CUSocket::ToSockAddressHost(nullptr, length, "", 80));
    EXPECT_EQ(CUSocket::GetHostIPAddress("no address", 1), nullptr);
}

TEST_F(USocket, ConnectsWithoutWaiting) {
    // Starts afresh, since SetUp has already connected this socket.
    client.StartSocket();
    client.SetNonBlock(true);
    // Success here may mean that the attempt is under way; Is_ConnectSelect tells how it ended.
    EXPECT_TRUE(client.ConnectSocket(kHere, static_cast<int>(port)));
    EXPECT_EQ(client.Is_ConnectSelect(1, 0), 1);
    listener.CloseSocket();
    client.StartSocket();
    client.SetNonBlock(true);
    // A refusal on loopback can come at once, and then the call itself fails and there is nothing
    // to wait for.
    if (client.ConnectSocket(kHere, static_cast<int>(port))) {
        EXPECT_EQ(client.Is_ConnectSelect(1, 0), 0);  // refused
    }
    EXPECT_FALSE(client.ConnectSocket(nullptr, 1));
}

TEST(USocketState, IsWrittenBitByBit) {
    EXPECT_EQ(CUSocket::GetSocketStateString(0), "SOCKET_STATE_NONE");
    // The names come in a fixed order, whatever the order in the expression.
    EXPECT_EQ(CUSocket::GetSocketStateString(SOCKET_STATE_RECV | SOCKET_STATE_ACCEPT),
              "[SOCKET_STATE_ACCEPT][SOCKET_STATE_RECV]");
    EXPECT_EQ(CUSocket::GetSocketStateString(SOCKET_STATE_ERROR), "[SOCKET_STATE_ERROR]");
    // A bit without a name adds nothing, while no bits at all have a text of their own.
    EXPECT_EQ(CUSocket::GetSocketStateString(0x20000), "");
}

}  // namespace
