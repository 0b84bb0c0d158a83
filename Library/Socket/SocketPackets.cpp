/*
 * Builds packets with a length header and gathers the bytes from which they are cut again. `Fill`
 * puts what was left over in front of what newly arrives, and `ReadLength` tells the receiving
 * loop where the next packet ends.
 */
#include "Library/Socket/SocketPackets.h"

#include <algorithm>
#include <cstdint>

#include "Library/Base/Files/LittleEndian.h"

void tagSocketPacket_String::Clear() {
    m_nSocketID = static_cast<unsigned int>(CUSocket::kNoSocket);
    m_strBytes.clear();
}

void tagSocketPacket_String::SetSocketPacket(unsigned int id, char const* data, int length) {
    m_nSocketID = id;
    SetSocketPacket(data, length);
}

void tagSocketPacket_String::SetSocketPacket(char const* data, int length) {
    if (!data) return;
    // The zero byte counts in the size: 3 bytes of data make a string of 4.
    m_strBytes.assign(data, static_cast<std::size_t>(std::max(length, 0)));
    m_strBytes.push_back(0);
}

// The length counts the header: 5 bytes behind a header of 4 give 9, stored as 09 00 00 00. A
// header of one byte leaves room for at most 254 bytes of data.
bool CPacketStream::MakePacket(std::string& packet, char const* data, int length, int header) {
    if (!IsHeader(header) || length > kMostBytes - header) return false;
    int const size = length + header;
    if (header == 1 && size > 0xFF) return false;
    unsigned char bytes[kMostHeader + 1] = {};
    StoreLittleEndian(static_cast<std::uint32_t>(size), bytes);
    packet.assign(bytes, bytes + header);
    packet.append(data, static_cast<std::size_t>(length));
    return true;
}

CPacketStream::State CPacketStream::Fill(CUSocket& socket, char (&buffer)[kMostBytes], int& count) {
    int const ready = socket.Is_ReadSelect(0, 0);
    if (ready != 1) return ready == 0 ? State::kOpen : State::kLost;
    // A packet that fits is taken out as soon as it is whole, so there is always room.
    int const waiting = static_cast<int>(m_waiting.copy(buffer, kMostBytes));
    int got = 0;
    int const result = socket.Recv(buffer + waiting, kMostBytes - waiting, got, 0);
    if (result == SOCKETRESULT_NONE) return State::kOpen;
    if (result != SOCKETRESULT_DONE) return State::kLost;
    // Cleared only after bytes have come, so that an empty look loses nothing.
    m_waiting.clear();
    count = waiting + got;
    return State::kOpen;
}

int CPacketStream::ReadLength(char const* bytes, int header) {
    unsigned char word[sizeof(std::uint32_t)] = {};
    std::copy_n(bytes, std::min<int>(header, sizeof word), word);
    return static_cast<int>(LoadLittleEndian<std::uint32_t>(word));
}
