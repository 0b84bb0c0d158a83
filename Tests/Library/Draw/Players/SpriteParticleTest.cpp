/*
 * Plays an emitter whose particles are shown by sprites, and checks the sprites against the
 * particles they stand for. The fixture writes a picture in two colours, sets up the emitter and
 * puts the burst on a stage. A test first changes what it needs in the emitter, then creates the
 * particles, starts them with Play on the emitter and steps them with UpdateParticle, which also
 * brings the sprites up to date. The results are read from the rendered stage, from the visibility
 * of the sprites or from their flips, scale and position.
 */
#include "Library/Draw/Players/SpriteParticle.h"

#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Draw/Textures/ToConvert.h"
#include "Tests/Library/Sprites/SpriteFixtures.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kWidth = 480, kHeight = 800;
constexpr int kSide = 32;  // Of the picture: red on the left, green on the right.

/// Eight particles that cross the window in a second, and turn and grow on their way.
class SpriteParticle : public testing::Test {
protected:
    SpriteParticle() {
        // The colours are red and green with the alpha last. The texture for the quads below gets
        // the same two with the alpha first.
        WritePicture(package.folder.Path("star.png"), kSide, kSide, {0xFF0000FF, 0x00FF00FF});
        CParticleMgr& emitter = burst->m_cEmitter;
        // The area is smaller than the window by one picture: a corner at 448 still leaves room
        // for all 32 pixels up to 480.
        emitter.m_rcArea = {0, 0, kWidth - kSide, kHeight - kSide};
        emitter.m_nPosFlags = PARTICLEPOS_MOVE | PARTICLEPOS_LINE;
        emitter.m_tEdge = {LRTB_LEFT, LRTB_LEFT, LRTB_RIGHT};
        emitter.m_dMinTime = 0.25;
        emitter.m_dMaxTime = 0.75;
        emitter.m_nTimeFlags = PARTICLETIME_ORDER | PARTICLERANGE_EXACT;
        emitter.m_tAngle = {0, 0, 3};
        emitter.m_nAngleFlags = PARTICLEROTATE_ON | PARTICLERANGE_ASCEND;
        emitter.m_tScale = {0.5f, 0.5f, 3};
        emitter.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_ASCEND;
        for (int i = 0; i < 2; ++i) {
            emitter.AddImageInfo(0, {0, 0, kSide, kSide}, kSide, kSide);
            // The name goes to the entry that was just added, which is the last in the list.
            emitter.CVImageInfo::back().m_strName = "star.png";
        }
    }

    // The index must be that of a particle already created. The result refers to the emitter's own
    // particle, so it shows the state after the latest step.
    CMoveInfoDrawMgr& At(int index) {
        CMoveInfoDrawMgr* particle = nullptr;
        EXPECT_TRUE(burst->m_cEmitter.GetMoveInfoDrawMgr(index, &particle));
        return *particle;
    }
    // One mark for each sprite in the order of the particles: `#` is visible and `.` is hidden.
    std::string Shown() const {
        std::string shown;
        for (CSprite* const sprite : burst->m_cObjects) shown += sprite->isVisible() ? '#' : '.';
        return shown;
    }

    SpritePackage package;
    PortraitFit fit{kWidth, kHeight};
    Stage stage{kWidth, kHeight};
    // Members are made in the order of their declaration, so the stage has to come before the
    // burst that it shows.
    CSpriteParticle* burst = stage.Show(engine::make<CSpriteParticle>());
};

TEST_F(SpriteParticle, LooksLikeTheQuads) {
    C2DTextureMgr textures;
    C2DTexture* texture = nullptr;
    textures.AddTextureMgr(&texture);
    std::vector<std::uint32_t> pixels;
    // The same picture as in the file: columns 0 to 15 are red and 16 to 31 green, row by row.
    for (int i = 0; i < kSide * kSide; ++i) pixels.push_back(i % kSide < kSide / 2 ? 0xFFFF0000 : 0xFF00FF00);
    texture->SetTextureInfo(PIXEL_ARGB, kSide, kSide, false);
    texture->LoadTexture(reinterpret_cast<unsigned char const*>(pixels.data()), false, 0, sizeof pixels[0]);
    // The function runs when the node is drawn and reads the particles at that moment, so the
    // quads need no update of their own.
    auto* const quads = engine::make<CDrawNode>([&] {
        C2DDraw::Set2DTextureMgr(&textures);
        for (int i = 0; i < 8; ++i) C2DDraw::DrawImage(&At(i));
        C2DDraw::ReSet2DTextureMgr();
    });
    burst->parent()->add(quads);

    ASSERT_TRUE(burst->CreateSpriteParticle(8, 0, 0, 0));
    burst->m_cEmitter.Play(-1, 0, 0, 0);
    for (int step = 0; step < 3; ++step) {
        burst->UpdateParticle(0.3, false);
        // Only one of the two is visible in each picture, so that neither can cover for the other.
        quads->setVisible(false);
        burst->setVisible(true);
        auto const asSprites = stage.Picture();
        quads->setVisible(true);
        burst->setVisible(false);
        auto const asQuads = stage.Picture();
        int coloured = 0, different = 0;
        // Every third pixel is sampled at its middle. Each channel may differ somewhat, as edges
        // of turned pictures are not drawn alike in both ways.
        for (float y = 0.5f; y < kHeight; y += 3) {
            for (float x = 0.5f; x < kWidth; x += 3) {
                coloured += asQuads.at({x, y}) != engine::kBlack;
                different += !IsNear(asQuads.at({x, y}), asSprites.at({x, y}), 64);
            }
        }
        // The lower limit makes sure that there is something to compare, since two black pictures
        // would agree as well. Of 1000 coloured points fewer than 50 may differ.
        EXPECT_GT(coloured, 400) << step;
        EXPECT_LT(different, coloured / 20) << step;
    }
    // The node draws with the textures of this test through a reference, while the stage lives on
    // until the fixture is gone. It has to leave before they do.
    quads->removeFromParent();
}

TEST_F(SpriteParticle, LeavesNothingBehind) {
    // The waits are 0, 0.5 and 1 second, one more half second for each particle.
    ASSERT_TRUE(burst->CreateSpriteParticle(3, 0, 0.5, 0));
    EXPECT_EQ(Shown(), "...");
    burst->m_cEmitter.Play(-1, 0, 0, 0);
    std::string seen;
    for (int step = 0; step < 9; ++step) {
        burst->UpdateParticle(0.25, false);
        seen += Shown() + ' ';
    }
    // A particle is seen from the step on in which its wait ends, and then for a second.
    EXPECT_EQ(seen, "#.. ##. ##. .## .## ..# ..# ... ... ");

    burst->CreateSpriteParticle(3, 0, 0, 0);
    burst->m_cEmitter.Play(-1, 0, 0, 0);
    burst->UpdateParticle(0.25, false);
    // A pause leaves the particles in view where they are, while a stop hides them with the next
    // step.
    burst->m_cEmitter.Pause(-1);
    burst->UpdateParticle(0.25, false);
    EXPECT_EQ(Shown(), "###");
    burst->m_cEmitter.Stop(-1);
    burst->UpdateParticle(0.25, false);
    EXPECT_EQ(Shown(), "...");
    EXPECT_FALSE(burst->CreateSpriteParticle(0, 0, 0, 0));
}

TEST_F(SpriteParticle, StepsWithoutAllocating) {
    burst->CreateSpriteParticle(8, 0, 0.1, 0);
    burst->m_cEmitter.Play(-1, 0, 0, MOVEACT_RESPAWN);
    // The last of the eight waits 0.7 seconds and flies for 1, so after these 2 seconds each has
    // been through a whole flight. What is allocated on the way there is not counted.
    for (int i = 0; i < 20; ++i) burst->UpdateParticle(0.1, false);
    AllocationCounter const allocations;
    for (int i = 0; i < 50; ++i) burst->UpdateParticle(0.1, false);
    EXPECT_EQ(allocations.Count(), 0u);
}

TEST_F(SpriteParticle, MirrorsByTheDirection) {
    CParticleMgr& emitter = burst->m_cEmitter;
    for (bool const mirrored : {false, true}) {
        burst->m_bMirrorX = mirrored;
        for (int const from : {LRTB_LEFT, LRTB_RIGHT}) {
            emitter.m_tEdge.start = emitter.m_tEdge.mid = from;
            // The horizontal value is made up of left and right, so taking one away leaves the
            // opposite edge, where the particle is going.
            emitter.m_tEdge.end = LRTB_HORIZONTAL - from;
            for (int const flips : {0, SPRITEFLIP_X | SPRITEFLIP_Y}) {
                emitter.CVImageInfo::front().m_nFlip = flips;
                burst->CreateSpriteParticle(1, 0, 0, 0);
                emitter.Play(-1, 0, 0, 0);
                burst->UpdateParticle(0.25, false);
                CSprite const& sprite = *burst->m_cObjects[0];
                // With mirroring on, the direction alone decides on the horizontal flip: a
                // particle from the left is flipped, whatever the image says. The vertical flip
                // still comes from the image.
                EXPECT_EQ(sprite.isFlippedX(), mirrored ? from == LRTB_LEFT : flips != 0);
                EXPECT_EQ(sprite.isFlippedY(), flips != 0);
            }
        }
    }
}

TEST_F(SpriteParticle, HidesWhatHasShrunkToNothing) {
    CParticleMgr& emitter = burst->m_cEmitter;
    emitter.m_tScale = {0, 0, 1};
    emitter.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_EXACT | PARTICLERANGE_ASCEND;
    burst->CreateSpriteParticle(1, 0, 0, 0);
    emitter.Play(-1, 0, 0, 0);
    // The sprites are brought up to date without a step, because any step would already make the
    // particle grow. The scale goes from 0 to 1 in a second, so 0.125 seconds later it is 0.125.
    burst->ParticleToSprite();
    EXPECT_EQ(Shown(), ".");
    burst->UpdateParticle(0.125, false);
    EXPECT_EQ(Shown(), "#");
    EXPECT_FLOAT_EQ(burst->m_cObjects[0]->scaleX(), 0.125f);
}

TEST_F(SpriteParticle, IsPlacedRelativeToItsParent) {
    auto* const panel = engine::make<engine::Node>();
    panel->setSize({200, 200});
    panel->setPosition({100, 300});
    burst->parent()->add(panel);
    burst->m_pParent = panel;
    burst->m_tParentSize = {200, 200};
    burst->CreateSpriteParticle(1, 0, 0, 0);
    burst->m_cEmitter.Play(-1, 0, 0, 0);
    burst->UpdateParticle(0.25, false);
    // A single sprite placed by hand in the same panel, at the corner and scale of the particle's
    // record, gives the position to expect.
    CSprite reference;
    reference.CreateSprite("star.png");
    tagDrawInfo const& record = At(0);
    CFPoint const corner = record.GetScaleArea().TopLeft();
    reference.SetSpritePosLayerXY(panel, {200, 200}, {corner.x, corner.y}, record.GetScaleX(), record.GetScaleY(), 0,
                                  255, 0);
    EXPECT_EQ(burst->m_cObjects[0]->position(), reference.position());
}

}  // namespace
