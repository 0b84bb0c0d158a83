#pragma once

inline constexpr int kFirstLead949 = 0x81;
inline constexpr int kLeadCount949 = 125;
inline constexpr int kTrailCount949 = 256;

/// The code point of each two-byte CP949 character, by lead byte less `kFirstLead949` and trail byte; 0 where the pair
/// is unmapped. The build makes it with Tools/MakeCodeTable949.cpp.
extern char16_t const CodeTable949[kLeadCount949][kTrailCount949];
