// The keys with which the record of every game begins.
#include <algorithm>
#include <limits>
#include <string>

#include "Library/Base/Play/BaseProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/Base/Time/ToTimer.h"

namespace {

/// Calls `visit(key, field)` in the order of the file.
void ForEachSavedField(tagIPlay& play, auto visit) {
    // Both record forms read and write through this list. Its order matters to the line form: keys
    // are tried against the lines only going forward, so a key moved ahead of one that precedes it
    // in a saved record isn't found there.
    visit("PT", play.m_dProcessTime);
    visit("PC", play.m_nProcessCnt);
    visit("PO", play.m_nPoint);
    visit("FY", play.m_tFirstPlay);
    visit("DY", play.m_tDayPlay);
    visit("WY", play.m_tWriteReview);
    visit("LY", play.m_tLastSave);
}

std::string ToText(double seconds) { return ToString::Format("%.3f", seconds); }
std::string ToText(int number) { return ToString::ValueToStr(number); }
std::string ToText(tagYMDHMS const& date) { return date.GetYMDHMS(""); }

void FromText(std::string const& text, double& seconds) {
    constexpr double kLargest = std::numeric_limits<float>::max();
    // The clamp comes before the cast, since a double beyond the range of float has no defined
    // result there; 1e300 becomes the largest float.
    seconds = static_cast<float>(std::clamp(CVParser::GetDouble(text), -kLargest, kLargest));
}
void FromText(std::string const& text, int& number) { number = CVParser::GetInt(text); }
void FromText(std::string const& text, tagYMDHMS& date) { date.SetYMDHMS(text, ""); }

/// Stores each value that isn't empty and answers their number. `valueOf(key, taken)` is told how many came before.
int ReadFields(tagIPlay& play, auto valueOf) {
    int taken = 0;
    ForEachSavedField(play, [&](char const* key, auto& field) {
        std::string const value = valueOf(key, taken);
        if (value.empty()) return;
        FromText(value, field);
        ++taken;
    });
    return taken;
}

void WriteFields(tagIPlay& play, auto write) {
    // Stamped before the fields are visited, so that LY holds the time of this save and not of the
    // one before.
    ToTimer::LocalTime(&play.m_tLastSave);
    ForEachSavedField(play, [&](char const* key, auto const& field) { write(key, ToText(field)); });
}

}  // namespace

int CBaseProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    return ReadFields(*this, [lines](std::string const& key, int taken) {
        return lines->IsUsableArray(taken) ? CVParser::FindStringTable((*lines)[taken], key, kKeySeparator) : "";
    });
}

int CBaseProcess::StringFromRecord(RecordLines* lines) {
    if (!lines) return 0;
    WriteFields(*this, [lines](std::string const& key, std::string const& value) {
        lines->AddVector(key + kKeySeparator + value);
    });
    return lines->TotalVector();
}

int CBaseProcess::StringToRecord(RecordPairs* pairs) {
    if (!pairs) return 0;
    // Found by key, so neither order nor gaps matter here.
    return ReadFields(*this, [pairs](std::string const& key, int /*taken*/) {
        std::string value;
        pairs->FindBeginVector(key, value);
        return value;
    });
}

int CBaseProcess::StringFromRecord(RecordPairs* pairs) {
    if (!pairs) return 0;
    WriteFields(*this, [pairs](std::string const& key, std::string const& value) { pairs->AddVector(key, value); });
    return pairs->TotalVector();
}
