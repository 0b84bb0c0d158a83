#pragma once

#include <string>

#include "Library/Base/Lists/PVector.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"

/// Weights: a line for each strength of hands, the best first, and a column for each choice: fold, check or call, and
/// five raises.
class CBetTable : public CTVVector<int> {
public:
    void InitBetTable() {}
    void FreeBetTable() {}
};

/// Chooses the bets of the computer's players by tables of weights.
class CBetTableMgr : public CTPVector<CBetTable> {
public:
    CBetTableMgr() { InitBetTableMgr(); }
    ~CBetTableMgr() override { FreeBetTableMgr(); }

    void InitBetTableMgr() { nAddTable = -1; }
    void FreeBetTableMgr() { DelBetTableMgr(); }

    bool CreateBetTableMgr(int count) { return CreateVector(count); }
    void DelBetTableMgr() { DelVector(); }
    bool GetBetTableMgr(int index, CBetTable** table) const { return GetVectorPtr(index, table); }
    /// Makes table 0 and the rates. They are built in, whatever the name.
    void LoadTable(std::string const& name);

    // The weights of a row. False only for a null list.

    bool ProbabilityBetTable(int table, int row, int unused, CTVector<int>* weights) const;
    /// Appends those for a row that no table has.
    bool NonProbabilityBetTable(int table, int row, int unused, CTVector<int>* weights) const;

    /// Draws a choice, and answers the bet kind for it among those that are `open`. Raises also give a rate; the others
    /// leave it as it is.
    int MakeBetTable(int betType, int open, double base, int table, int row, int unused, double& rate) const;
    /// Without rates, that of a raise is a share of `base`. The answer of last resort is a fold, open or not.
    static int MakeBet(int betType, int open, double base, CTVector<int> const* weights, CTVector<double> const* rates,
                       double& rate);

    int nAddTable = -1;      ///< Its weights are added to those of the table asked; -1 for none.
    CTVector<double> vRate;  ///< Of the five raises.
};
