#pragma once

#include <string>

#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"
#include "Library/Motion/Tiles/TileMgr.h"

/// The rules of the defence game: a maze, through which walkers go from the entrance to the exit. While one of the two
/// is missing, a tap on a tile sets it.
///
/// The process is itself the board of tiles. Its record is one line, the types of the tiles: those of a column with
/// commas between them, and colons between the columns.
class CDefenceProcess : public CTileMgr, public CGameProcess {
public:
    CDefenceProcess() { InitDefenceProcess(); }

    void InitDefenceProcess();
    void FreeDefenceProcess() {}

    /// Carves a maze of `cells` a side, from the top-left corner of `play` on, and finds the way through it.
    void CreateDefence(int mode, int level, int cells, CFRect play, CFPoint tile);
    /// Removes the walkers; so does a new play.
    void ChangeLevel(int level);
    void PlayMgr() { ChangeLevel(m_nLevel); }
    void PlayStart() override { PlayMgr(); }
    /// A walker at the entrance, if there is one. With `shortest` it cuts the corners.
    void AddMotion(bool shortest);

    int Update_Ing(double dt, double scaledDt) override;

    using CBaseProcess::TouchUp;
    int TouchUp(CFPoint point, double time, double time2) override;

    virtual void MakeTileToString(std::string& text);
    /// Entrance and exit stay where they were. A text that isn't a map changes nothing.
    virtual void MakeTileFromString(std::string text);
    using CRecord::StringFromRecord;
    using CRecord::StringToRecord;
    int StringToRecord(RecordLines* lines) override;
    int StringFromRecord(RecordLines* lines) override;

    int m_nMode = 0;  ///< Only kept.
    CTMotionMgr<CMotionArea> m_cWalkers;
};
