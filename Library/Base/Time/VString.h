#pragma once

#include <string>

#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/KeyProcess.h"

/// A list of strings that can be played as key frames: step k shows string k. Often just a list of names.
class CVString : public CTVector<std::string>, public CBProcess {
public:
    ~CVString() override { FreeVString(); }

    void InitVString() {}
    void FreeVString() {}

    /// Returns the new string's index.
    int AddString(std::string const& text) { return AddVector(text); }
    /// Fills any gap before `index` with empty strings.
    bool AddOverString(int index, std::string const& text) { return AddOverVector(index, text, std::string()); }
    bool DelString(int index) { return DelVector(index); }
    /// The current string stays.
    void DelString() { DelVector(); }
    bool GetString(int index, std::string& text) const { return GetVector(index, text); }

    int TotalProcess() override { return TotalVector(); }
    /// A step without a string shows an empty one, and gives false.
    bool SetUpdate(int step) override;
    /// Strings don't blend: shows `to`.
    bool SetUpdate(int from, int to, double rate) override;

    std::string m_strCurrent;  ///< What the current step shows.
};

/// Reveals a text piece by piece: each step appends its string, and the last one shows the full text instead.
class CVStringStep : public CVString {
public:
    ~CVStringStep() override { FreeVStringStep(); }

    void InitVStringStep() {}
    void FreeVStringStep() {}

    using CVString::SetUpdate;
    /// A step without a string leaves the text as it is, and gives false.
    bool SetUpdate(int step) override;

    std::string m_strFull;  ///< Written by the owner, who cuts it into the pieces.
};

/// Lines of strings, of which one is selected and played: step k shows string k of that line.
class CVVString : public CTVVector<std::string>, public CBProcess {
public:
    ~CVVString() override { FreeVVString(); }

    void InitVVString() {}
    void FreeVVString() {}

    /// Adds empty lines until `line` exists. Returns the string's index in it; -1 for a negative line.
    int AddString(int line, std::string const& text) { return AddOverVector(line, text); }
    bool DelString(int line, int index) { return DelVector(line, index); }
    bool DelString(int line) { return DelVector(line); }
    void DelString() { DelVector(); }
    bool GetString(int line, int index, std::string& text) const { return GetVector(line, index, text); }
    /// Selects a line and shows a step of it. A line that does not exist changes nothing.
    bool ChangeString(int line, int step);

    /// The length of the selected line.
    int TotalProcess() override;
    /// A step without a string shows an empty one, and gives false.
    bool SetUpdate(int step) override;
    /// Strings don't blend: shows `to`.
    bool SetUpdate(int from, int to, double rate) override;

    int m_nLine = 0;           ///< The selected line.
    std::string m_strCurrent;  ///< What the current step shows.
};
