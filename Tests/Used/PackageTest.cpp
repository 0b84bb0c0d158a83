// Holds Resources/ against the tables in Tests/Used/Package/, one for each game. A line there has
//
//     PLACE   NAMES   WIDTH HEIGHT
//
// PLACE is the sheet, without ".plist", or a folder with a slash at its end for single picture files. NAMES, without
// ".png", and PLACE may list several: "a_{01..03}" or "a_{x,y}". Of several sheets, each frame lies on one. A line
// without a size names sounds in a folder. "#" begins a comment.

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "Engine/Files.h"
#include "Engine/Pictures.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Support/Stage.h"

namespace {

using std::string;
using std::vector;
using testing::IsEmpty;
namespace fs = std::filesystem;
namespace pictures = engine::pictures;

constexpr float kLargestTexture = 2048;
constexpr std::uintmax_t kMostBytes = 60'000'000;

/// What the braces hold: "01..12" or "a,b,c".
vector<string> Choices(string const& list) {
    // Both forms give the choices in the order written. An empty list gives none, so a pattern
    // with "{}" expands to no names.
    vector<string> choices;
    if (auto const dots = list.find(".."); dots != string::npos) {
        // std::stoi stops at the first character that is no digit, so below the whole list
        // "01..12" reads as 1.
        int const last = std::stoi(list.substr(dots + 2));
        for (int number = std::stoi(list); number <= last; ++number) {
            // The position of the dots is the digit count of the first number, and it sets the
            // width: "08..10" gives 08, 09, 10, while "8..10" gives 8, 9, 10.
            choices.push_back(ToString::Format("%0*d", static_cast<int>(dots), number));
        }
        return choices;
    }
    std::istringstream parts(list);
    for (string part; std::getline(parts, part, ',');) choices.push_back(part);
    return choices;
}

// Expands the first pair of braces here and the later ones by recursion on the rest. The first
// pair varies fastest: "a_{1,2}{x,y}" gives a_1x, a_2x, a_1y, a_2y.
vector<string> Expanded(string const& pattern) {
    auto const open = pattern.find('{'), close = pattern.find('}', open);
    // Ends the recursion. Without an opening brace the second search starts at npos and fails too,
    // so one test covers both.
    if (close == string::npos) return {pattern};
    vector<string> names;
    for (string const& rest : Expanded(pattern.substr(close + 1))) {
        for (string const& choice : Choices(pattern.substr(open + 1, close - open - 1))) {
            names.push_back(pattern.substr(0, open) + choice + rest);
        }
    }
    return names;
}

// The place must not be empty. Rows from ReadTable meet this, since reading a word with >> yields
// at least one character.
bool IsFolder(string const& place) { return place.back() == '/'; }

struct Row {
    string place, names;
    float width = 0, height = 0;
};

// A file that can't be opened gives no rows, just as an empty one does; the test asserts that
// there are some.
vector<Row> ReadTable(fs::path const& file) {
    vector<Row> rows;
    std::ifstream lines(file);
    for (string line; std::getline(lines, line);) {
        // Without a "#", find returns npos and substr keeps the whole line.
        std::istringstream words(line.substr(0, line.find('#')));
        Row row;
        // Stores the row with no size first, which marks it as a sound. A blank or comment line
        // fails here, and the failed stream then keeps the next line from touching rows.back().
        if (words >> row.place >> row.names) rows.emplace_back(row).width = 0;
        // Replaces the stored row only when both numbers could be read.
        if (words >> row.width >> row.height) rows.back() = row;
    }
    return rows;
}

vector<fs::path> Tables() {
    vector<fs::path> files;
    for (auto const& entry : fs::directory_iterator("Tests/Used/Package")) files.push_back(entry.path());
    // A directory is listed in no particular order; sorting keeps the order of the tests steady.
    std::sort(files.begin(), files.end());
    return files;
}

// Checks one table against the package. The Check methods collect faults instead of failing at
// once, so a single run reports everything wrong with a game.
class Package : public testing::TestWithParam<fs::path> {
protected:
    // This body runs before the members are destroyed, so the pictures go while the stage still
    // stands.
    ~Package() override { pictures::dropAll(); }

    void CheckSound(string const& path) {
        fs::path const file = engine::packagePath(path);
        // The order matters: is_empty throws for a path that doesn't exist. An empty file counts
        // as missing too.
        if (!fs::is_regular_file(file) || fs::is_empty(file)) faults.push_back(path + " is missing");
    }

    void CheckPicture(string const& name, engine::Size found, Row const& row) {
        if (found.width == row.width && found.height == row.height) return;
        faults.push_back(ToString::Format("%s is %g x %g, not %g x %g", name.c_str(), found.width, found.height,
                                          row.width, row.height));
    }

    void CheckFile(string const& path, Row const& row) {
        // Width 0 means that the table line had no size, and so names a sound.
        if (row.width == 0) return CheckSound(path + ".mp3");
        engine::Texture const* const picture = pictures::loadTexture(path + ".png");
        if (!picture) return faults.push_back(path + ".png is missing");
        CheckPicture(path, picture->size(), row);
    }

    // Looks the frame up by name alone, so the sheets of the row's place must be loaded before and
    // those of other places dropped.
    void CheckFrame(string const& name, Row const& row) {
        engine::Frame const* const frame = pictures::frame(name + ".png");
        if (!frame) return faults.push_back(name + " isn't on " + row.place);
        CheckPicture(name, frame->size(), row);
        engine::Size const sheet = frame->texture()->size();
        engine::Rect const rect = frame->rect();
        // A frame may touch the edge but not cross it: at x 100 and 60 wide it fits a texture of
        // 160, but not one of 159.
        if (rect.origin.x + rect.size.width > sheet.width || rect.origin.y + rect.size.height > sheet.height) {
            faults.push_back(name + " reaches past its texture");
        }
    }

    Stage stage;
    vector<string> faults;
};

}  // namespace

TEST_P(Package, HasAllThatTheTableNames) {
    vector<Row> const rows = ReadTable(GetParam());
    // Without this, a table that is empty or can't be read would pass with no faults.
    ASSERT_THAT(rows, testing::Not(IsEmpty()));
    string loaded;
    for (Row const& row : rows) {
        if (IsFolder(row.place)) {
            for (string const& name : Expanded(row.names)) CheckFile(row.place + name, row);
            continue;
        }
        // Stores the new place and compares the old one with it, so successive rows of the same
        // place load their sheets once. Rows for folders in between don't change `loaded`.
        if (std::exchange(loaded, row.place) != row.place) {
            // Drops the earlier sheets, or a frame left from them could stand in for one that this
            // place lacks.
            pictures::dropAll();
            for (string const& sheet : Expanded(row.place)) {
                if (!pictures::loadSheet(sheet + ".plist")) faults.push_back("the sheet " + sheet + " is missing");
            }
        }
        for (string const& name : Expanded(row.names)) CheckFrame(name, row);
    }
    EXPECT_THAT(faults, IsEmpty());
}

// The file's stem becomes part of the test's name, so it may hold only letters, digits and
// underscores, and no two tables may share it.
INSTANTIATE_TEST_SUITE_P(Games, Package, testing::ValuesIn(Tables()),
                         [](auto const& table) { return table.param.stem().string(); });

TEST(PackageLimits, NoTextureIsTooLargeNorTheWholePackage) {
    std::uintmax_t bytes = 0;
    for (auto const& entry : fs::recursive_directory_iterator(engine::packagePath(""))) {
        if (!entry.is_regular_file()) continue;
        // Counts before the filter on the extension, so the limit covers sounds and other files as
        // well as pictures.
        bytes += entry.file_size();
        if (entry.path().extension() != ".png") continue;

        // Both sides stand behind the signature and the head of the first chunk, high byte first.
        std::array<unsigned char, 24> head{};
        std::ifstream(entry.path(), std::ios::binary).read(reinterpret_cast<char*>(head.data()), head.size());
        // The signature takes 8 bytes, the chunk's length 4 and its type 4, which puts the width
        // at 16 and the height at 20.
        for (int const side : {16, 20}) {
            // The bytes 0, 0, 8, 0 make 8 << 8 = 2048, which is still allowed.
            EXPECT_LE(head[side] << 24 | head[side + 1] << 16 | head[side + 2] << 8 | head[side + 3], kLargestTexture)
                << entry.path();
        }
    }
    EXPECT_LT(bytes, kMostBytes);
}
