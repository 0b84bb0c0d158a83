#pragma once

/// A saying in both languages. All texts end with a zero byte; the Korean ones are in CP949, the English in ASCII.
struct tagAnalects {
    char m_szEnglish[1024];
    char m_szEnglishAuthor[100];  ///< In parentheses, as the next.
    char m_szKorean[1024];
    char m_szKoreanAuthor[100];  ///< May be empty.
};
static_assert(sizeof(tagAnalects) == 2248);

enum ANALECTSTYPE {
    ANALECTSTYPE_LOVE = 0,
    ANALECTSTYPE_LIFE = 1,
    ANALECTSTYPE_STUDY = 2,
    ANALECTSTYPE_SUCCESS = 3,
    ANALECTSTYPE_FRIEND = 4,
    ANALECTSTYPE_READ = 5,
    ANALECTSTYPE_SEPERATION = 6,
    ANALECTSTYPE_EFFORT = 7,
    ANALECTSTYPE_HOPE = 8,
    ANALECTSTYPE_CHALLENGE = 9,
    ANALECTSTYPE_SELF = 10,
};

/// The sayings, by categories. They come from the package's "Calendar/sayings.txt", which is read when the first one is
/// asked for. Those that the file lacks are empty.
///
/// Each line of that file is a saying: English, Korean and, for a proverb, its origin in both, parted by tabs. A line
/// such as "[hope]" begins a category.
class ToAnalects {
public:
    static constexpr int kTypes = 11;

    /// 0 for a type that doesn't exist.
    static int GetAnalectsTotal(int type);
    /// Null for a type or an index that doesn't exist.
    static tagAnalects const* GetAnalects(int type, int index);

    static int GetAnalects_LoveTotal() { return GetAnalectsTotal(ANALECTSTYPE_LOVE); }
    static int GetAnalects_LifeTotal() { return GetAnalectsTotal(ANALECTSTYPE_LIFE); }
    static int GetAnalects_StudyTotal() { return GetAnalectsTotal(ANALECTSTYPE_STUDY); }
    static int GetAnalects_SuccessTotal() { return GetAnalectsTotal(ANALECTSTYPE_SUCCESS); }
    static int GetAnalects_FriendTotal() { return GetAnalectsTotal(ANALECTSTYPE_FRIEND); }
    static int GetAnalects_ReadTotal() { return GetAnalectsTotal(ANALECTSTYPE_READ); }
    static int GetAnalects_SeperationTotal() { return GetAnalectsTotal(ANALECTSTYPE_SEPERATION); }
    static int GetAnalects_EffortTotal() { return GetAnalectsTotal(ANALECTSTYPE_EFFORT); }
    static int GetAnalects_HopeTotal() { return GetAnalectsTotal(ANALECTSTYPE_HOPE); }
    static int GetAnalects_ChallengeTotal() { return GetAnalectsTotal(ANALECTSTYPE_CHALLENGE); }
    static int GetAnalects_SelfTotal() { return GetAnalectsTotal(ANALECTSTYPE_SELF); }

    static tagAnalects const* GetAnalects_Love(int i) { return GetAnalects(ANALECTSTYPE_LOVE, i); }
    static tagAnalects const* GetAnalects_Life(int i) { return GetAnalects(ANALECTSTYPE_LIFE, i); }
    static tagAnalects const* GetAnalects_Study(int i) { return GetAnalects(ANALECTSTYPE_STUDY, i); }
    static tagAnalects const* GetAnalects_Success(int i) { return GetAnalects(ANALECTSTYPE_SUCCESS, i); }
    static tagAnalects const* GetAnalects_Friend(int i) { return GetAnalects(ANALECTSTYPE_FRIEND, i); }
    static tagAnalects const* GetAnalects_Read(int i) { return GetAnalects(ANALECTSTYPE_READ, i); }
    static tagAnalects const* GetAnalects_Seperation(int i) { return GetAnalects(ANALECTSTYPE_SEPERATION, i); }
    static tagAnalects const* GetAnalects_Effort(int i) { return GetAnalects(ANALECTSTYPE_EFFORT, i); }
    static tagAnalects const* GetAnalects_Hope(int i) { return GetAnalects(ANALECTSTYPE_HOPE, i); }
    static tagAnalects const* GetAnalects_Challenge(int i) { return GetAnalects(ANALECTSTYPE_CHALLENGE, i); }
    static tagAnalects const* GetAnalects_Self(int i) { return GetAnalects(ANALECTSTYPE_SELF, i); }
};
