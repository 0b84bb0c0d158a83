#pragma once

#include "Used/ResourceMgr.h"

/// The four resource-name tables, and what fills them and loads their sheets.
///
/// The general operations do what the running game's row in the table of games names, and nothing for a game without
/// name tables. Nothing is checked or reported: every result is 0.
class CResourceID {
public:
    virtual ~CResourceID() = default;

    CResourceID& InitResourceID() { return *this; }
    CResourceID& FreeResourceID() { return *this; }

    /// Fills the tables. It never clears them: a second call appends every name once more.
    static int LoadResource();
    /// The sheets that the game needs all the time.
    static int LoadPList();
    static int UnLoadPList();
    /// The sheets of one pack, counted from 0.
    static int LoadPListPart(int pack);
    static int UnLoadPListPart(int pack);

    // The block game. BlockResources.h names its entries.

    static int LoadBlock();
    /// The title's sheets depend on the window's size and on the device.
    static int LoadPListBlock();
    static int UnLoadPListBlock();
    /// All packs have the same frame names, so one must go before the next comes. No such pack: nothing happens.
    static int LoadPListPartBlock(int pack);
    static int UnLoadPListPartBlock(int pack);

    // The fly game. FlyResources.h names its groups.

    static int LoadFly();
    static int LoadPListFly();
    static int UnLoadPListFly();

    // The card table. PokerResources.h names its entries.

    static int LoadPoker();
    static int LoadPListPoker();
    static int UnLoadPListPoker();

    static CResourceMgr m_cResourceMgr_Image;  ///< Frame names; a group's folder is only a label.
    static CResourceMgr m_cResourceMgr_File;   ///< Other files: the pieces of each block pack.
    static CResourceMgr m_cResourceMgr_pList;  ///< Sheets: folder and name go to the resource manager.
    static CResourceMgr m_cResourceMgr_Sound;  ///< Sounds: the joined path goes to the sound manager.
};
