#pragma once

#include <string>

#include "Library/Socket/USocket.h"

/// A packet that a server has received.
struct tagSocketPacket_String {
    unsigned int m_nSocketID = 0;  ///< The client that sent it; all bits set in a cleared one.
    std::string m_strBytes;        ///< With a zero byte after them.

    tagSocketPacket_String() { Clear(); }
    void Clear();
    void SetSocketPacket(unsigned int id, char const* data, int length);
    /// Null changes nothing.
    void SetSocketPacket(char const* data, int length);
};

/// Cuts what arrives on one connection into packets. It keeps what is left of the last one for the next call.
///
/// A packet begins with its header: the length of the whole packet, little-endian, in as many bytes as the header has,
/// but at most 4. The other header bytes are 0.
class CPacketStream {
public:
    static constexpr int kMostBytes = 2048;  ///< Of a packet with its header.
    static constexpr int kMostHeader = 7;
    /// The header of the forms that hand it out with the packet.
    static constexpr int kPlainHeader = 4;

    static bool IsHeader(int size) { return size >= 1 && size <= kMostHeader; }
    /// False when packet or header have no such length.
    static bool MakePacket(std::string& packet, char const* data, int length, int header);

    enum class State {
        kOpen,
        kLost,  ///< The connection has ended, or what comes from it is no packet.
        kLeft,  ///< `deliver` has given the connection up.
    };
    /// One look, without waiting. `deliver(bytes, count)` gets each packet, with its header if `whole`; it answers
    /// false when the connection isn't to be read any more. The bytes are good during the call only.
    template <class Deliver>
    State Receive(CUSocket& socket, int header, bool whole, Deliver deliver) {
        char buffer[kMostBytes];
        int count = 0;
        if (State const state = Fill(socket, buffer, count); state != State::kOpen || count == 0) return state;
        int at = 0;
        while (count - at >= header) {
            int const length = ReadLength(buffer + at, header);
            if (length == 0) return State::kOpen;  // No packet: drops all that has come.
            if (length < header || length > kMostBytes) return State::kLost;
            if (length > count - at) break;
            int const skipped = whole ? 0 : header;
            if (!deliver(buffer + at + skipped, length - skipped)) return State::kLeft;
            at += length;
        }
        m_waiting.assign(buffer + at, buffer + count);
        return State::kOpen;
    }

private:
    /// Takes what waits and what has newly arrived; a `count` of 0 means that nothing has.
    State Fill(CUSocket& socket, char (&buffer)[kMostBytes], int& count);
    static int ReadLength(char const* bytes, int header);

    std::string m_waiting;
};
