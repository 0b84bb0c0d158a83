// Writes the source file that defines CodeTable949, asking the build machine's iconv for every pair of bytes.
// The library itself then needs no converter where it runs.

#include <iconv.h>

#include <cstdio>
#include <fstream>

#include "Library/Base/Texts/CodeTable949.h"

namespace {

// Late additions to the code page, which our texts and fonts don't have.
constexpr unsigned kEuroSign = 0x20AC;
constexpr unsigned kRegisteredSign = 0x00AE;

unsigned Decode(iconv_t decoder, int lead, int trail) {
    char pair[] = {static_cast<char>(lead), static_cast<char>(trail)};
    unsigned char unit[2] = {};
    char* in = pair;
    char* out = reinterpret_cast<char*>(unit);
    std::size_t inLeft = sizeof pair;
    std::size_t outLeft = sizeof unit;
    if (iconv(decoder, &in, &inLeft, &out, &outLeft) != 0) return 0;
    unsigned const codePoint = unit[1] << 8 | unit[0];
    return codePoint == kEuroSign || codePoint == kRegisteredSign ? 0 : codePoint;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) {
        std::fputs("usage: MakeCodeTable949 OUTPUT\n", stderr);
        return 2;
    }
    iconv_t const decoder = iconv_open("UCS-2LE", "CP949");
    if (decoder == reinterpret_cast<iconv_t>(-1)) {
        std::perror("iconv has no CP949 decoder");
        return 1;
    }

    std::ofstream source(argv[1]);
    source << "#include \"Library/Base/Texts/CodeTable949.h\"\n\n"
              "char16_t const CodeTable949[kLeadCount949][kTrailCount949] = {\n";
    for (int row = 0; row < kLeadCount949; ++row) {
        source << '{';
        for (int trail = 0; trail < kTrailCount949; ++trail)
            source << Decode(decoder, kFirstLead949 + row, trail) << ',';
        source << "},\n";
    }
    source << "};\n";
    iconv_close(decoder);
    return source.flush() ? 0 : 1;
}
