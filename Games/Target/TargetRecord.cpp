// The best scores.

#include "Games/Target/TargetProcess.h"
#include "Library/Base/Texts/VParser.h"

/// A list of best scores: its name in the file, what is played when it is the present one, and the host's leaderboard.
struct tagTargetList {
    // Stands before the "=" in the saved text, and loading finds the item by it, so scores saved
    // under another key aren't found.
    char const* key;
    int type;
    int level;
    int leaderboard;
    CTVector<int> CTargetProcess::*scores;  ///< Null for the list that has the seconds too.
};

namespace {

// Marks a mode that keeps one list for all its levels; FindList lets it match whichever level is
// asked for.
constexpr int kAnyLevel = -1;

using Process = CTargetProcess;

/// In the file's order.
constexpr tagTargetList kLists[] = {
    {"TimeEasy", TARGETTYPE_TIME, TARGETLEVEL_EASY, 987606, &Process::m_cTimeEasy},
    {"TimeNormal", TARGETTYPE_TIME, TARGETLEVEL_NORMAL, 999346, &Process::m_cTimeNormal},
    {"TimeHard", TARGETTYPE_TIME, TARGETLEVEL_HARD, 999356, &Process::m_cTimeHard},
    {"SurvivalEasy", TARGETTYPE_SURVIVAL, TARGETLEVEL_EASY, 999366, &Process::m_cSurvivalEasy},
    {"SurvivalNormal", TARGETTYPE_SURVIVAL, TARGETLEVEL_NORMAL, 999376, &Process::m_cSurvivalNormal},
    {"SurvivalHard", TARGETTYPE_SURVIVAL, TARGETLEVEL_HARD, 999386, &Process::m_cSurvivalHard},
    {"TimeSurvival", TARGETTYPE_CRAZY, kAnyLevel, 999396, &Process::m_cCrazy},
    {"NeverEnding", TARGETTYPE_NEVERENDING, kAnyLevel, 1053227, nullptr},
};

constexpr int kSavedScores = 3;
/// More can't have been saved, and the sort goes deep where a list rises.
constexpr int kMostLoadedScores = 100;
constexpr int kScoreThatOpens = 1000;

// The four nest: items, then key and scores, then single scores, then seconds and score. A best of
// 40 in 75 seconds is written NeverEnding=75:40,0:0,0:0, and a list without seconds reads
// TimeEasy=40,0,0.
constexpr char kItemSeparator[] = "|";
constexpr char kKeySeparator[] = "=";
constexpr char kScoreSeparator[] = ",";
constexpr char kSecondsSeparator[] = ":";

// Gives a pointer into the constant table, so it stays valid and isn't to be freed, or null when
// no list fits.
tagTargetList const* FindList(int type, int level) {
    auto const fits = [=](tagTargetList const& list) {
        return list.type == type && (list.level == level || list.level == kAnyLevel);
    };
    auto const list = std::ranges::find_if(kLists, fits);
    return list != std::end(kLists) ? list : nullptr;
}

/// The sort takes its keys for unsigned, so a number below 0 would stand first for ever.
int ReadCount(std::string const& text) { return std::max(CVParser::GetInt(text), 0); }

}  // namespace

// One list

tagTargetList const* CTargetProcess::PresentList() {
    // Written back to the member, so the method can't be const, and code that reads the level
    // later gets the clamped one too.
    m_nTargetLevel = std::clamp<int>(m_nTargetLevel, TARGETLEVEL_EASY, TARGETLEVEL_HARD);
    return FindList(m_nTargetType, m_nTargetLevel);
}

// Reads one entry of either sort of list. Both outputs are 0 beforehand, so callers that pass over
// the result, such as ListToText and GetRecordMax, still have a number where GetVector writes
// none.
bool CTargetProcess::GetEntry(tagTargetList const& list, int index, int& seconds, int& score) const {
    seconds = score = 0;
    return list.scores ? (this->*list.scores).GetVector(index, score) : m_cNeverEnding.GetVector(index, seconds, score);
}

long long CTargetProcess::GetVectorInt(CTVector<int>* list, int index) {
    int score = 0;
    if (list) list->GetVector(index, score);
    return score;
}

void CTargetProcess::SwapVectorInt(CTVector<int>* list, int a, int b) { SwapVector_Sort(list, a, b); }

long long CTargetProcess::GetPairVectorInt(CTPairVector<int, int>* list, int index) {
    int score = 0;
    if (list) list->GetVector(index, score);
    return score;
}

void CTargetProcess::SwapPairVectorInt(CTPairVector<int, int>* list, int a, int b) { SwapVector_Sort(list, a, b); }

// GetRecordMax and IsGood take entry 0 for the best, so whatever adds to a list has to end with
// this call, as Record and TextToList do.
void CTargetProcess::SortList(tagTargetList const& list) {
    if (list.scores) {
        (this->*list.scores).Sort_VectorAscend(GetVectorInt, SwapVectorInt);
    } else {
        m_cNeverEnding.Sort_VectorAscend(GetPairVectorInt, SwapPairVectorInt);
    }
}

// The present list

void CTargetProcess::Record() {
    tagTargetList const* const list = PresentList();
    if (!list) return;
    if (list->scores) {
        (this->*list->scores).AddVector(m_nTotal);
    } else {
        m_cNeverEnding.AddVector(m_tGame.GetProcessEnd(), m_nTotal);
    }
    SortList(*list);
}

bool CTargetProcess::GetRecord(int index, int& score) {
    score = 0;
    int seconds = 0;
    tagTargetList const* const list = PresentList();
    return list && GetEntry(*list, index, seconds, score);
}

// An empty list and a mode without a list both give 0, so the result alone doesn't show whether
// there is a record.
int CTargetProcess::GetRecordMax(int& seconds) {
    seconds = 0;
    int score = 0;
    if (tagTargetList const* const list = PresentList()) GetEntry(*list, 0, seconds, score);
    return score;
}

bool CTargetProcess::IsRecordMax() {
    int seconds = 0;
    tagTargetList const* const list = PresentList();
    // Equality counts, so the answer holds before and after Record: with a best of 40, a total of
    // 55 passes at first, and passes again once 55 is itself the best. A tie with an older score
    // passes as well.
    return list && m_nTotal >= GetRecordMax(seconds);
}

// The level isn't clamped here as in PresentList, since the method is const. Where no list fits,
// the first entry of kLists supplies the leaderboard.
int CTargetProcess::GetLeaderboard() const {
    tagTargetList const* const list = FindList(m_nTargetType, m_nTargetLevel);
    return (list ? list : kLists)->leaderboard;
}

// What is open

bool CTargetProcess::IsGood(CTVector<int> const& list) { return !list.IsEmpty() && list.front() >= kScoreThatOpens; }

bool CTargetProcess::IsNormal() const {
    switch (m_nTargetType) {
        case TARGETTYPE_TIME: return IsTimeNormal();
        case TARGETTYPE_SURVIVAL: return IsSurvivalNormal();
        // The other modes have one list for all levels, so no level has to be earned.
        default: return true;
    }
}

bool CTargetProcess::IsHard() const {
    switch (m_nTargetType) {
        case TARGETTYPE_TIME: return IsTimeHard();
        case TARGETTYPE_SURVIVAL: return IsSurvivalHard();
        default: return true;
    }
}

// Both hard lists need an entry, but only one of them a best of 1000: 1200 in one and 5 in the
// other opens the mode, 1200 and an empty list doesn't.
bool CTargetProcess::IsCrazy() const {
    return !m_cTimeHard.IsEmpty() && !m_cSurvivalHard.IsEmpty() && (IsGood(m_cTimeHard) || IsGood(m_cSurvivalHard));
}

// The file

std::string CTargetProcess::ListToText(tagTargetList const& list) const {
    std::string text = std::string(list.key) + kKeySeparator;
    for (int i = 0; i < kSavedScores; ++i) {
        int seconds = 0;
        int score = 0;
        GetEntry(list, i, seconds, score);
        if (i > 0) text += kScoreSeparator;
        if (!list.scores) text += std::to_string(seconds) + kSecondsSeparator;
        text += std::to_string(score);
    }
    return text;
}

// Adds to what the list holds; StringToRecord empties it beforehand.
void CTargetProcess::TextToList(tagTargetList const& list, std::string const& text) {
    CVParser entries;
    entries.MakeStringToTable(text, kScoreSeparator);
    if (entries.TotalVector() > kMostLoadedScores) entries.resize(kMostLoadedScores);
    for (std::string const& entry : entries) {
        if (list.scores) {
            (this->*list.scores).AddVector(ReadCount(entry));
            continue;
        }
        CVParser numbers;
        numbers.MakeStringToTable(entry, kSecondsSeparator);
        m_cNeverEnding.AddVector(ReadCount(numbers.GetString(0)), ReadCount(numbers.GetString(1)));
    }
    SortList(list);
}

int CTargetProcess::StringFromRecord(std::string& text) {
    text.clear();
    for (tagTargetList const& list : kLists) {
        if (!text.empty()) text += kItemSeparator;
        text += ListToText(list);
    }
    return static_cast<int>(text.size());
}

bool CTargetProcess::IsIntact(std::string const& text) {
    CVParser items;
    items.MakeStringToTable(text, kItemSeparator);
    // One list with something after its key is enough, so a text that lacks some of the lists is
    // still taken.
    return std::ranges::any_of(
        kLists, [&](tagTargetList const& list) { return !items.FindStringTable(list.key, kKeySeparator).empty(); });
}

int CTargetProcess::StringToRecord(std::string text) {
    // Checked before anything is emptied: a text that is refused leaves the present scores as they
    // are.
    if (!IsIntact(text)) return false;
    CVParser items;
    items.MakeStringToTable(std::move(text), kItemSeparator);
    // Its entry in kLists has a null pointer, so the loop wouldn't empty it.
    m_cNeverEnding.DelVector();
    for (tagTargetList const& list : kLists) {
        if (list.scores) (this->*list.scores).DelVector();
        TextToList(list, items.FindStringTable(list.key, kKeySeparator));
    }
    return true;
}

bool CTargetProcess::IsRecord(std::string const& name) const { return CBaseProcess::IsRecord("/sdcard/" + name); }
