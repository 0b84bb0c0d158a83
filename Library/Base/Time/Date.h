#pragma once

#include <string>

/// A Gregorian date. Nothing checks the fields; all 0 means that no date is set.
struct tagYMD {
    int m_nYear = 0;   ///< In full: 2012.
    int m_nMonth = 0;  ///< 1 to 12.
    int m_nDay = 0;    ///< 1 to 31.

    constexpr tagYMD() = default;
    constexpr tagYMD(int year, int month, int day) : m_nYear(year), m_nMonth(month), m_nDay(day) {}

    void ClearYMD() { SetYMD(0, 0, 0); }
    void SetYMD(int year, int month, int day) { *this = tagYMD(year, month, day); }
    bool IsYMD() const { return *this != tagYMD(); }

    // Padded with zeros to four or two digits.
    std::string GetYear() const;
    std::string GetMonth() const;
    std::string GetDay() const;

    virtual bool operator==(tagYMD other) const;
    virtual bool operator!=(tagYMD other) const { return !operator==(other); }
};

/// A time of day. Set it with `SetHMS`, which keeps the 12-hour fields in step.
struct tagHMS {
    int m_nHour = 0;
    int m_nPAHour = 0;  ///< For a 12-hour display: 0 to 12, then 1 to 11.
    int m_nMinute = 0;
    int m_nSecond = 0;
    bool m_bPM = false;  ///< From 13:00 on.

    void ClearHMS() { *this = tagHMS(); }
    void SetHMS(int hour, int minute, int second);
    bool IsHMS() const { return m_nHour != 0 || m_nMinute != 0 || m_nSecond != 0; }

    // Padded with zeros to two digits.
    std::string GetHour() const;
    std::string GetPAHour() const;
    std::string GetMinute() const;
    std::string GetSecond() const;
    /// "09:05:03" for the separator ":".
    std::string GetHourMinuteSecond(std::string const& separator) const;
};

/// A date with a time of day. `==` compares the dates only.
struct tagYMDHMS : tagYMD {
    /// The unit of `AddMilliSecond` and of the frame clock's "milliseconds", which are TEN-thousandths of a second.
    static constexpr int kTicksPerSecond = 10'000;

    tagHMS m_tHMS;

    void Clear() { *this = tagYMDHMS(); }
    tagHMS GetHMS() const { return m_tHMS; }

    /// Null changes nothing.
    void SetYMDHMS(tagYMDHMS const* other);
    /// Reads what `GetYMDHMS` writes. Missing fields are 0.
    void SetYMDHMS(std::string const& text, std::string const& separator);
    /// "2012-03-05-07-08-09" for the separator "-". Save files hold the form without one.
    std::string GetYMDHMS(std::string const& separator) const;

    /// 29 February stays what it is.
    void AddYear(int count);
    /// A day that the new month lacks rolls over: a month after 31 January 2013 is 3 March.
    void AddMonth(int count);
    void AddDay(int count);
    void AddHour(int count);
    void AddMinute(int count);
    void AddSecond(int count);
    /// `count` is in ticks: see `kTicksPerSecond`. Less than a second is dropped.
    void AddMilliSecond(int count);

    bool SameDay(tagYMDHMS const* other) const { return other && operator==(*other); }
    /// `later` counts as another day: `hours` have passed, or the stamps differ by a day's digit or more. The latter
    /// holds from the same time on the next day, and from midnight when a month ends. False for null.
    bool OverDay(tagYMDHMS const* later, int hours) const;
};
