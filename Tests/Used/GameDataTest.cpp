/*
 * Checks which folders and sheets LoadResourceType sets for a type, with and without a test mode.
 * Each case first puts known values into the global managers, so that untouched settings can be
 * told from new ones.
 */
#include "Used/GameData.h"

#include <gtest/gtest.h>

#include "App/Hub/Selection.h"
#include "Tests/Support/Stage.h"
#include "Used/ResourceManager.h"
#include "Used/SoundManager.h"

TEST(GameData, SetsUpTheResourcesOfTheTypeThatIsShown) {
    struct {
        int type, test;
        char const* picture;
        char const* sound;
        int sheetGroups;
    } const cases[] = {
        {25, 0, "before/a", "before/a", 0},  // The sandbox plays for it, but brings no folder.
        {SELECTIONTYPE_BLOCK, TESTTYPE_SHOW, "fernquill/a", "before/a", 0},
        {SELECTIONTYPE_BLOCK, 0, "block/a", "block/sound/a", 6},
    };
    Stage stage;
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        gcSelection.SetSelection(c.type, 0, 0, c.test);
        gcResourceManager.SetAbsolutePath("before");
        // A result of "before/a" thus means that the call left this manager's folder alone.
        gcSoundManager.SetAbsolutePath("before");
        CResourceID::m_cResourceMgr_pList.DelVector();
        // The counter is static and carries over from case to case, so the test checks its growth
        // by one, not its value.
        int const step = CGameData::m_nResourceStep;

        CGameData::LoadResourceType();

        EXPECT_EQ(gcResourceManager.MakeResourceName("a"), c.picture);
        EXPECT_EQ(gcSoundManager.MakeResourceName("a"), c.sound);
        EXPECT_EQ(CResourceID::m_cResourceMgr_pList.TotalVector(), c.sheetGroups);
        EXPECT_EQ(CGameData::m_nResourceStep, step + 1);
    }
}
