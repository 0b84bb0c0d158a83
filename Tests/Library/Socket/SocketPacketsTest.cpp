/*
 * Checks over loopback connections that a byte stream with length headers is cut into whole
 * packets, that packets go to one client or to all, and that malformed input ends the connection
 * it came from. The fixture starts a server, Connect adds a client and accepts it at once, and
 * Poll alternates between receiving and waiting until a condition holds. The callbacks have no
 * context argument, so they record into the global told, which SetUp empties before each test.
 * Received packets can be seen in two places: in told.packets, and in the server's own queue,
 * which TakePacket drains.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <random>

#include "Library/Socket/USocketClient.h"
#include "Library/Socket/USocketServer.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr char const* kHere = "127.0.0.1";

/// What the callbacks are told, and what they do: they are plain functions.
struct Told {
    // Filled by the read callbacks of the server and of the clients alike, so a test that reads on
    // both sides has to clear it in between.
    std::vector<std::string> packets;
    std::vector<unsigned int> accepted, closed;
    // Runs inside the server's receive call, after the packet has been recorded, so it can call
    // back into the server in the middle of a delivery.
    std::function<void(unsigned int)> onPacket;
} told;

int OnAccept(void* id) { return told.accepted.push_back(*static_cast<unsigned int*>(id)), 0; }
int OnClose(void* id) { return told.closed.push_back(*static_cast<unsigned int*>(id)), 0; }
int OnRead(void* id, void* bytes, int count) {
    told.packets.emplace_back(static_cast<char*>(bytes), count);
    if (told.onPacket) told.onPacket(*static_cast<unsigned int*>(id));
    return 0;
}
int OnClientRead(void* bytes, int count) { return told.packets.emplace_back(static_cast<char*>(bytes), count), 0; }

class SocketPackets : public testing::Test {
protected:
    void SetUp() override {
        // This also drops onPacket, whose lambda may refer to locals of a test that has ended.
        told = {};
        // Port 0 lets the system pick a free port, and GetSockName reads back which one it was,
        // for Connect.
        ASSERT_TRUE(server.StartServerSocket(0));
        char host[16];
        ASSERT_TRUE(server.GetSockName(host, port));
    }
    /// Returns the server's id for it.
    unsigned int Connect(CUSocket_Client& client) {
        // The client goes first so that a connection is waiting when the server accepts; the id
        // recorded last is then this client's.
        EXPECT_TRUE(client.StartClientSocket(kHere, static_cast<int>(port)));
        server.AcceptServerSocket_StaticFunc(OnAccept);
        return told.accepted.back();
    }
    /// Until `done`, or for a few seconds.
    template <class Done>
    bool Poll(Done done, int header = 4) {
        // Receives before it asks done, so what has already arrived counts without a wait. With
        // nothing arriving, 5000 waits of a millisecond make about five seconds.
        for (int i = 0; i < 5000; ++i) {
            server.RecvServerSocket_StaticFunc(OnRead, OnClose, header);
            if (done()) return true;
            server.Is_ReadSelect(0, 1000);
        }
        return false;
    }
    // The count is the total since told.packets was last cleared, not the number of new packets.
    bool PollPackets(std::size_t count, int header = 4) {
        return Poll([&] { return told.packets.size() >= count; }, header);
    }

    CUSocket_Server server;
    CUSocket_Client client, other;
    unsigned int port = 0;
};

TEST_F(SocketPackets, ArriveWholeWhateverThePieces) {
    unsigned int const id = Connect(client);
    // The length is little-endian and counts its own four bytes: 4 + 3 = 7 for abc and 4 + 2 = 6
    // for de. The size of 13 is given because the text contains zero bytes.
    std::string const two("\x07\0\0\0abc\x06\0\0\0de", 13);
    client.SendClientSocket(two.data(), 13);
    ASSERT_TRUE(PollPackets(2));
    EXPECT_THAT(told.packets, ElementsAre("abc", "de"));
    tagSocketPacket_String packet;
    ASSERT_TRUE(server.TakePacket(packet));
    EXPECT_EQ(packet.m_nSocketID, id);
    // A queued packet carries a zero byte after its data, which the callback's count leaves out.
    EXPECT_EQ(packet.m_strBytes, std::string("abc", 4));
    EXPECT_TRUE(server.TakePacket(packet));
    EXPECT_FALSE(server.TakePacket(packet));

    told.packets.clear();
    // One byte at a time, a receive finds at most a fragment, which the server has to keep until
    // the seventh byte completes the first packet.
    for (char const& byte : two) {
        client.SendClientSocket(&byte, 1);
        server.Is_ReadSelect(0, 100);
        server.RecvServerSocket_StaticFunc(OnRead, OnClose, 4);
    }
    ASSERT_TRUE(PollPackets(2));
    EXPECT_THAT(told.packets, ElementsAre("abc", "de"));

    // The forms without a header size hand the header out too.
    client.SendClientSocket("hi", 2, 4);
    // Two packets are still recorded from above, so the third is the one awaited. The call
    // succeeds even while nothing has come.
    for (int i = 0; i < 1000 && told.packets.size() < 3; ++i) {
        EXPECT_TRUE(server.RecvServerSocket_StaticFunc(id, OnRead));
        server.Is_ReadSelect(0, 1000);
    }
    EXPECT_EQ(told.packets.back(), std::string("\x06\0\0\0hi", 6));
}

TEST_F(SocketPackets, HeadersMayHaveOneToSevenBytes) {
    Connect(client);
    std::string packet;
    ASSERT_TRUE(CPacketStream::MakePacket(packet, "hi", 2, 6));
    // The six header bytes count too: 6 + 2 = 8.
    EXPECT_EQ(packet, std::string("\x08\0\0\0\0\0hi", 8));
    std::string const most(2048, 'x');
    for (int header = 1; header <= 7; ++header) {
        // One byte can state at most 255, which leaves 254 for data. The wider headers are bound
        // by 2048 bytes for the whole packet, so a header of 7 leaves 2041. One byte more is
        // refused.
        int const length = header == 1 ? 254 : 2048 - header;
        EXPECT_FALSE(client.SendClientSocket(most.data(), length + 1, header));
        EXPECT_TRUE(client.SendClientSocket(most.data(), length, header));
        // The header size doubles as the expected total, since each round adds one packet and the
        // refused sends add none.
        ASSERT_TRUE(PollPackets(static_cast<std::size_t>(header), header));
        EXPECT_EQ(told.packets.back().size(), static_cast<std::size_t>(length));
    }
    for (int header : {0, 8, -1}) EXPECT_FALSE(client.SendClientSocket("x", 1, header));
    EXPECT_FALSE(client.SendClientSocket(nullptr, 1, 4));
    EXPECT_FALSE(client.SendClientSocket("", 0));
    EXPECT_THAT(told.closed, IsEmpty());
}

TEST_F(SocketPackets, GoToOneOrToAll) {
    unsigned int const first = Connect(client);
    unsigned int const second = Connect(other);
    auto const receive = [](CUSocket_Client& from) {
        told.packets.clear();
        // The wait is limited, so a client that was sent nothing yields an empty list. Receiving
        // still returns true then, because the connection stands.
        from.Is_ReadSelect(0, 100'000);
        EXPECT_TRUE(from.RecvClientSocket_StaticFunc(OnClientRead, 4));
        return told.packets;
    };
    EXPECT_TRUE(server.SendServerSocket(first, "one", 3, 4));
    EXPECT_THAT(receive(client), ElementsAre("one"));
    EXPECT_THAT(receive(other), IsEmpty());
    EXPECT_TRUE(server.SendServerSocketAll("all", 3, 4));
    EXPECT_THAT(receive(client), ElementsAre("all"));
    EXPECT_THAT(receive(other), ElementsAre("all"));

    server.CloseServerSocket(first);
    // Closing an id a second time must not touch the other client, which still receives below.
    server.CloseServerSocket(first);
    EXPECT_FALSE(server.SendServerSocket(first, "gone", 4, 4));
    EXPECT_THAT(receive(other), IsEmpty());
    // The client learns of the close by receiving, and from then on its socket is unusable.
    client.Is_ReadSelect(1, 0);
    EXPECT_FALSE(client.RecvClientSocket_StaticFunc(OnClientRead, 4));
    EXPECT_FALSE(client.IsUsableSocket());
    EXPECT_TRUE(server.SendServerSocket(second, "left", 4, 4));
    server.CloseServerSocket();
    EXPECT_EQ(server.TotalClients(), 0);
}

TEST_F(SocketPackets, WhatIsNoPacketEndsThatConnectionAlone) {
    Connect(other);
    // Read as lengths, these are 3, less than the header itself; 0x0801 = 2049, one above the
    // limit; all bits set; and the letters of GET with a space, which make more than 500 million.
    std::string const nonsense[] = {std::string("\x03\0\0\0", 4), std::string("\x01\x08\0\0", 4),
                                    std::string("\xFF\xFF\xFF\xFF", 4), std::string("GET / HTTP/1.1\r\n")};
    for (std::string const& bytes : nonsense) {
        unsigned int const id = Connect(client);
        client.SendClientSocket(bytes.data(), static_cast<int>(bytes.size()));
        ASSERT_TRUE(Poll([&] { return !told.closed.empty(); }));
        EXPECT_THAT(told.closed, ElementsAre(id));
        // Cleared so that the next round sees its own id alone.
        told.closed.clear();
        EXPECT_EQ(server.TotalClients(), 1);
    }

    // A length of 0 only drops what has come with it.
    Connect(client);
    client.SendClientSocket("\0\0\0\0rest", 8);
    // The zero length has to be received before the next packet is sent, or both could arrive in
    // one read and be dropped together.
    server.Is_ReadSelect(0, 50'000);
    server.RecvServerSocket_StaticFunc(OnRead, OnClose, 4);
    client.SendClientSocket("next", 4, 4);
    ASSERT_TRUE(PollPackets(1));
    EXPECT_THAT(told.packets, ElementsAre("next"));

    client.SendClientSocket("\x09\0\0", 3);  // stops in the middle, and then disappears
    client.CloseSocket();
    other.SendClientSocket("fine", 4, 4);
    // The packet sent next before is still counted, so fine makes two. The three header bytes
    // yield no packet, just a close.
    ASSERT_TRUE(Poll([] { return told.packets.size() == 2 && told.closed.size() == 1; }));
    EXPECT_EQ(told.packets.back(), "fine");
}

TEST_F(SocketPackets, CallbacksMayCloseConnections) {
    unsigned int const first = Connect(client);
    Connect(other);
    for (CUSocket_Client* from : {&client, &other}) {
        from->SendClientSocket("a", 1, 4);
        from->SendClientSocket("b", 1, 4);
    }
    // Connects now but is not accepted until the callback does it, so it waits in the listener's
    // queue.
    CUSocket_Client late;
    ASSERT_TRUE(late.StartClientSocket(kHere, static_cast<int>(port)));
    told.onPacket = [&](unsigned int id) {
        // Limits this to a single run: two clients are accepted so far, and late makes three.
        // Without it, packets of late would close it again, as it has the id of first.
        if (id != first || told.accepted.size() > 2) return;
        server.CloseServerSocket(id);
        server.AcceptServerSocket_StaticFunc(OnAccept);
        EXPECT_EQ(told.accepted.back(), first);  // the new client has the same number
    };
    // The three are a from the first client and both from the other.
    ASSERT_TRUE(PollPackets(3));
    EXPECT_EQ(std::ranges::count(told.packets, "b"), 1);  // the second one of the closed client is dropped

    told.packets.clear();
    // Here every connection goes while the server is still delivering from one of them.
    told.onPacket = [&](unsigned int) { server.CloseServerSocket(); };
    other.SendClientSocket("end", 3, 4);
    ASSERT_TRUE(PollPackets(1));
    EXPECT_EQ(server.TotalClients(), 0);
}

TEST_F(SocketPackets, ManyClientsAreKeptApart) {
    std::mt19937 random(SoakSeed());
    constexpr int kClients = 5;
    CUSocket_Client clients[kClients];
    std::string outgoing[kClients];
    std::map<unsigned int, std::vector<std::string>> expected, arrived;
    std::size_t total = 0;
    for (int i = 0; i < kClients; ++i) {
        unsigned int const id = Connect(clients[i]);
        for (int count = SoakCount(5000); count > 0; --count, ++total) {
            std::string data(1 + random() % 300, 0), packet;
            for (char& byte : data) byte = static_cast<char>(random());
            ASSERT_TRUE(CPacketStream::MakePacket(packet, data.data(), static_cast<int>(data.size()), 4));
            outgoing[i] += packet;
            expected[id].push_back(std::move(data));
        }
    }
    std::size_t seen = 0;
    // The limit on steps ends the loop if a packet gets lost.
    for (int steps = 0; seen < total && steps < 1'000'000; ++steps) {
        int const i = static_cast<int>(random() % kClients);
        // Pieces of 0 to 999 bytes cut across headers and data at random; 0 sends nothing in this
        // step.
        std::size_t const piece = std::min<std::size_t>(random() % 1000, outgoing[i].size());
        ASSERT_TRUE(piece == 0 || clients[i].SendClientSocket(outgoing[i].data(), static_cast<int>(piece)));
        outgoing[i].erase(0, piece);
        // Without a read callback the packets are still queued, and taking them after each receive
        // keeps the queue short, so none are pushed out.
        server.RecvServerSocket_StaticFunc(nullptr, OnClose, 4);
        for (tagSocketPacket_String packet; server.TakePacket(packet); ++seen) {
            // Removes the zero byte that the queue appends, so that the data compares equal to
            // what was sent.
            packet.m_strBytes.pop_back();
            arrived[packet.m_nSocketID].push_back(packet.m_strBytes);
        }
    }
    EXPECT_TRUE(arrived == expected);
    EXPECT_THAT(told.closed, IsEmpty());
}

TEST_F(SocketPackets, TheQueueKeepsTheLatest) {
    Connect(client);
    for (int i = 0; i < 4100; ++i) {
        client.SendClientSocket(reinterpret_cast<char const*>(&i), sizeof i, 4);
        // Waits after every hundredth packet until all so far have arrived, so the server reads
        // while the client is still sending.
        ASSERT_TRUE(i % 100 != 99 || PollPackets(static_cast<std::size_t>(i) + 1));
    }
    tagSocketPacket_String packet;
    ASSERT_TRUE(server.TakePacket(packet));
    // Packets 0 to 3 have been pushed out, so 4100 - 4 = 4096 are kept. The oldest holds the
    // number 4 in four bytes, and the fifth byte is the appended zero.
    EXPECT_EQ(packet.m_strBytes, std::string("\x04\0\0\0", 5));
}

}  // namespace
