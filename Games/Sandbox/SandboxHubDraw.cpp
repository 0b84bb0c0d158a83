// The sandbox's test drawing.

#include <span>
#include <string>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Sandbox/TempProcess.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::Fill;
using testdrawing::Inverse;
using testdrawing::Label;
using testdrawing::Outline;
using testdrawing::Point;

constexpr tagViewColor kLime{128, 255, 0, 255};
constexpr tagViewColor kAzure{0, 128, 255, 255};

/// What the passes share. The record isn't cleared between them, so what a part doesn't publish is still that of the
/// one before.
struct Bench {
    // A reference to the live process and not a copy, so a pass draws whatever the last step left
    // behind.
    CTempProcess& sandbox;
    tagObjectView record = {};
    tagVector3 corners[4] = {};
};

void Line(tagVector3 const& from, tagVector3 const& to, tagViewColor c, float width) {
    CFigure::Line(from, to, c.red, c.green, c.blue, c.alpha, width);
}

// The cast keeps only the low byte, so callers have to stay within 255. Type 2 in DrawShapes gives
// 2 * 30 = 60, but type 9 would give 270 and wrap to 14.
tagViewColor Red(int red, std::uint8_t blue) { return {static_cast<std::uint8_t>(red), 0, blue, 255}; }

// The passes that show bodies as they are. Without the fit they stand upside down.

void DrawPatrol(Bench& bench) { Fill(bench.sandbox.m_cVMotionArea.Area().ToFRect(), kGrey); }

// Update_Ing steps elements 1 and 2 by themselves but not this one, so it gets a plain dot without
// the marks of a movement.
void DrawStillBody(Bench& bench) { Point(bench.sandbox.m_cVMotion[0].Pos(), kWhite, 10); }

// Later marks cover earlier ones: the wide dot of the body lies lowest, and the track to the
// previous position goes over it. Only that wide dot takes the given colour, so two bodies drawn
// this way can be told apart.
void DrawFreeBody(CVMotion const& body, tagViewColor color) {
    Point(body.Pos(), color, 10);
    Point(body.FrontPos(), kWhite, 2);
    Point(body.BackPos(), kCyan, 2);
    Point(body.FrontMovePos(), kBlue, 2);
    Point(body.BackMovePos(), kRed, 2);
    Line(body.Pos(), body.PrevPos(), kMagenta, 2);
    Point(body.PrevPos(), kRed, 2);
}
void DrawSecondBody(Bench& bench) { DrawFreeBody(bench.sandbox.m_cVMotion[1], kCyan); }
void DrawThirdBody(Bench& bench) { DrawFreeBody(bench.sandbox.m_cVMotion[2], kMagenta); }

void DrawBounds(Bench& bench) { Outline(bench.sandbox.m_tArea.ToFRect(), kRed, 1); }

void DrawGrid(Bench& bench) {
    CLCVMotion const& grid = bench.sandbox.m_cLCVMotion;
    for (int line = 0; line < grid.GetLine(); ++line) {
        for (int col = 0; col < grid.GetCol(); ++col) {
            CVMotion* body = nullptr;
            // Both checks are needed: the answer says whether there is such a cell, and the cell
            // itself is a pointer that may hold nothing.
            if (grid.GetTType(line, col, body) && body) Point(body->Pos(), kWhite, 10);
        }
    }
}

void LabelBody(int index, CVMotion const& body) {
    // The shift of 5 moves the text's corner off the body's centre, so that a short number lies
    // roughly over it: a body at (100, 100) is labelled at (95, 95).
    Label(std::to_string(index), body.Pos().ToFPoint() - CFPoint(5, 5), kBlack);
}

void DrawRow(Bench& bench) {
    // The number is a running count and not the id that keys the list. When an earlier entry goes,
    // those behind it are numbered anew.
    for (int index = 0; auto const& [id, body] : bench.sandbox.m_cPVMotionArea) {
        Fill(body->Area().ToFRect(), kYellow);
        Outline(body->Area().ToFRect(), kCyan, 1);
        LabelBody(index++, *body);
    }
}

void FillQuad(CVMotionVec const& quad, tagViewColor color) {
    // Row by row and not around the edge: top left, top right, bottom left, bottom right. The
    // slope in DrawContact has the same zigzag order, and a new quad has to keep to it.
    tagVector3 corners[] = {quad.AreaTL(), quad.AreaTR(), quad.AreaBL(), quad.AreaBR()};
    Fill(corners, color);
}

void DrawQuads(Bench& bench) {
    for (int index = 0; auto const& [id, quad] : bench.sandbox.m_cPVMotionVec) {
        FillQuad(*quad, kLime);
        Point(quad->Pos(), kCyan, 5);
        LabelBody(index++, *quad);
    }
}

void DrawExtraBodies(Bench& bench) {
    for (auto const& [id, body] : bench.sandbox.m_cPVMotion) {
        // Orange or azure tells the two kinds of extra bodies apart: AddVMotion passes an
        // acceleration of -10, AddVMotionNonAcc one of 0. The small marks have other colours than
        // in DrawFreeBody, so the two can't simply share their code.
        Point(body->Pos(), body->IsAccelerate() ? kOrange : kAzure, 10);
        Line(body->Pos(), body->PrevPos(), kMagenta, 2);
        Point(body->PrevPos(), kRed, 2);
        Point(body->FrontPos(), kRed, 2);
        Point(body->BackPos(), kBlue, 2);
        Point(body->FrontMovePos(), kBlue, 2);
        Point(body->BackMovePos(), kRed, 2);
    }
}

void DrawNumbers(Bench& bench) {
    constexpr CFPoint kCorner(600, 400);
    constexpr CFPoint kCell(25, 25);
    CTDLineCol<int> const& numbers = bench.sandbox.m_cNumberLineCol;
    for (int line = 0; line < numbers.GetLine(); ++line) {
        for (int col = 0; col < numbers.GetCol(); ++col) {
            int const number = numbers.GetTType(line, col);
            // Spreads the numbers over the colour range by their share of the cell count,
            // multiplying first so that the integer division doesn't end at 0. In a table of 16
            // cells the number 8 gives 8 * 255 / 16 = 127. A number above the count would wrap.
            auto const shade = static_cast<std::uint8_t>(number * 255 / numbers.TotalLineCol());
            CFPoint const corner = kCorner + kCell * CFPoint(line, col);
            Fill(CFRect(corner, kCell), {0, shade, 255, 255});
            Label(ToString::Format("%02d", number), corner, {255, shade, 0, 255});
        }
    }
}

/// A point and its way to a line.
void DrawProjection(Bench&) {
    constexpr tagVector3 kFrom(400, 450);
    constexpr tagVector3 kTo(500, 500);
    // Chosen so that the foot lies outside the segment. Its share of the way is (20 * 100 - 150 *
    // 50) / 12500 = -0.44, which puts the perpendicular's foot at (356, 428), before kFrom on the
    // line's extension.
    constexpr tagVector3 kPoint(420, 300);
    tagVector3 offset;
    // The result is used in two forms, the returned foot and the offset the call is made on. Both
    // are drawn in the same blue from the same point, so a difference between them shows as a
    // second line.
    tagVector3 const foot = offset.Perpendicular(kFrom, kTo, kPoint);
    tagVector3 along;
    along.OrthoGraphic(kFrom, kTo, kPoint);
    Line(kFrom, kTo, kMagenta, 5);
    Line(kPoint, kPoint - offset, kBlue, 5);
    Line(kPoint, foot, kBlue, 5);
    Line(kPoint, kPoint - along, kGreen, 5);
}

/// A body that meets a slope, as one once did.
void DrawContact(Bench&) {
    Line({365.2794f, 269.6927f}, {377.1906f, 283.0916f}, kMagenta, 5);
    Line({370, 230}, {370, 270}, kBlue, 5);
    Line({330, 270}, {370, 270}, kBlue, 5);

    constexpr tagVector3 kStart(149.7743f, 696.2692f);
    constexpr tagVector3 kEnd(143.1081f, 694.0592f);
    constexpr tagVector3 kTouch(149.9412f, 695.3476f);
    constexpr tagVector3 kDirection(0.9449061f, 0.3273417f);
    tagVector3 slope[] = {
        {164.4790f, 677.6558f}, {160.9158f, 697.3350f}, {144.7985f, 674.0909f}, {141.2349f, 693.7710f}};
    Fill(slope, kWhite);
    // The direction has a length of one, so this begins 7 units from the start, at about (156.4,
    // 698.6). The yellow line comes after it and covers most of the rest, which leaves the added
    // piece in blue.
    Line(kStart + kDirection * 7, kEnd, kBlue, 5);
    Line(kStart, kEnd, kYellow, 5);
    Point(kEnd, kMagenta, 2);
    Point(kStart, kRed, 2);
    Line(kStart, kTouch, kRed, 5);
}

void DrawShapes(Bench& bench) {
    CTempMotionMgr const& shapes = bench.sandbox.m_cTempMotionMgr;
    Outline(shapes.m_rtArea, kYellow, 1);
    for (int index = 0; index < shapes.GetObjectViewTotal(); ++index) {
        // The call has to come before the visibility check, as it fills the shared record. The
        // fill then uses the returned area and not the record's, so these shapes are drawn without
        // the fit.
        CFRect const area = shapes.GetObjectView_Motion(index, &bench.record);
        if (bench.record.m_bVisible) Fill(area, Red(bench.record.Type() * 30, 255));
    }
    Label(shapes.m_tAppear.ProcessString(), shapes.m_rtArea.BottomLeft(), kGreen);
}

void DrawQuadWithArcs(Bench& bench) {
    CVMotionVecArcs const& quad = bench.sandbox.m_cVMotionVecArcs;
    // The black box is the area around the whole quad. It goes first, so that it shows only where
    // the quad doesn't reach.
    Fill(quad.Area().ToFRect(), kBlack);
    FillQuad(quad, kGrey);
    CVMotion* arc = nullptr;
    // The call sets the pointer and also ends the loop by answering false, so the body may rely on
    // the arc without counting them beforehand.
    for (int index = 0; quad.GetVMotionArcs(index, arc); ++index) {
        CFRect const area = arc->Area().ToFRect();
        CFigure::Circle(area.Center(), area.HalfXSize(), 255, 0, 0, 255);
    }
}

/// The corners of a pentagon, a square and a triangle.
void DrawPolygons(Bench&) {
    constexpr float kEighthTurn = 0.7853982f;
    for (int const count : {5, 4, 3}) {
        // The division is between integers and comes out even for these counts: 72, 90 and 120
        // degrees. A count of 7 would give 51 instead of 51.43 and leave a gap at the end.
        float const step = 360 / count * kDegreeToRadian;
        for (int i = 0; i < count; ++i) {
            CFPoint const corner = CFPoint().SetDimensionAxisRadian(50, i * step + kEighthTurn);
            // The red grows with the corner's number and shows the order in which they come. For
            // the triangle it is 85, 170 and 255, so the first corner is dark but not black.
            Point(corner + CFPoint(500, 500), Red((i + 1) * 255 / count, 0), 5);
        }
    }
}

void DrawTransforms(Bench& bench) {
    auto const draw = [](CFlax& flax, tagViewColor color) {
        Outline(flax.m_tVertices.data(), color, 5);
        Point(flax.m_tVertices[0], kWhite, 5);
    };
    // Only the parent and the one with its own scale and turn are drawn. MakeTransforms builds the
    // two between them on the parent's matrix and affine.
    draw(bench.sandbox.m_cFlax[0], kGreen);
    draw(bench.sandbox.m_cFlax[3], kWhite);
}

void DrawVelocities(Bench&) {
    CRangeVelocity range;
    // Both ends are equal, so the first range leaves nothing to vary; only the second one is
    // spread.
    range.SetVelX(100, 100);
    range.SetVelY(0, 360);
    for (int i = 0; i < 10; ++i) {
        // The rates run from 0 to 0.9. A rate of 1 is left out, since 360 degrees is the same
        // direction as 0 and would put the last point onto the first.
        range.RateVelocityAngle(i * 0.1f);
        Point(range.Velocity() + CFPoint(100, 100), Red(i * 255 / 10, 255), 5);
    }
}

void DrawSplitter(Bench& bench) {
    CSeperatorToInfo& splitter = bench.sandbox.m_cSeperatorToInfo;
    CTPairVector<int, CFPoint> parts;
    splitter.MakeSeperatorFrom(&parts, /*inRect=*/false);
    for (auto const& [kind, corner] : parts) {
        CFRect const area(corner, splitter.m_cPosSize);
        // Kinds up to 9 keep apart, as 9 * 26 = 234 still fits into a byte. A kind of 10 would
        // give 260 and wrap to 4.
        Fill(area, {static_cast<std::uint8_t>(kind * 26), 0, 255, 200});
        Outline(area, kWhite, 2);
        Label(std::to_string(kind), corner, kRed);
    }
    Label(std::to_string(splitter.GetSeperate()), splitter.m_cPosArea.BottomRight(), kRed);
    // Drawn last but with an alpha of 100, so it tints the pieces and labels below it instead of
    // hiding them.
    Fill(splitter.m_cPosArea, {0, 0, 255, 100});
}

// The passes that show what a part publishes, fitted to the screen

/// Of the record and its corners.
CFRect DrawTile(Bench& bench) {
    // Has to come before the drawing, since it brings the corners to the screen as well as
    // returning the fitted rectangle. The caller must have published both the record and the
    // corners just before.
    CFRect const shown = bench.record.GetTransformView(bench.corners);
    tagViewColor const color = testdrawing::ColorOfType(bench.record.Type(), bench.record.GetColor().alpha);
    Fill(bench.corners, color);
    Outline(bench.corners, Inverse(color), 2);
    Point(bench.corners[0], kWhite, 5);
    Outline(shown, kWhite, 2);
    return shown;
}

void DrawFloorShapes(Bench& bench) {
    CTileFloorMgr const& floor = bench.sandbox.m_cTileFloorMgr;
    for (int index = 0; index < floor.GetObjectViewTotal_TileFloor(); ++index) {
        // The tile shapes are published 540 down and the floor in DrawFloor 240 down, which keeps
        // the two apart on the screen.
        floor.GetObjectView_TileFloor(index, {0, 540}, &bench.record, bench.corners);
        CFRect const shown = DrawTile(bench);
        Label(ToString::Format("%02d", index), shown.TopLeft(), kYellow);
    }
}

void DrawFloor(Bench& bench) {
    CTileFloorMgr const& floor = bench.sandbox.m_cTileFloorMgr;
    for (int index = 0; index < floor.GetObjectViewTotal_TileFloorMgr(); ++index) {
        floor.GetObjectView_TileFloorMgr(index, {0, 240}, &bench.record, bench.corners);
        DrawTile(bench);
    }
}

void DrawCamera(Bench& bench) {
    CMoveToArea const& camera = bench.sandbox.m_cMoveToArea;
    testdrawing::Box(camera.BaseMove(), {.line = kGrey, .width = 2});
    testdrawing::Box(camera.BaseEntire(), {.line = kGreen});
    testdrawing::Box(camera.BaseView(), {.line = kRed});
    testdrawing::Box(camera.BaseLocal(), {.line = kCyan});
    // The end is a bare position and not a record, so it has to be fitted here by hand.
    Point(gtResizeInfo.TransPos(camera.BaseEnd()), kRed, 10);
}

// Changes the points in place, so each set may pass through here only once; a second time would
// fit what is fitted already. Only x and y are carried over.
void MoveToScreen(std::span<tagVector3> points) {
    for (tagVector3& point : points) {
        CFPoint const shown = gtResizeInfo.TransPos(point.ToFPoint());
        point = {shown.x, shown.y};
    }
}

void DrawPhysicsBody(CBoxs const& bodies, int index, bool isGround, tagObjectView& record) {
    constexpr int kMostCorners = 8;
    int count = 0;
    // The first call passes no array and only asks for the number of corners. The second one fills
    // the array.
    bodies.GetObjectView_Box(index, &record, nullptr, count);
    // Must stand between the two calls, because the second would otherwise write past the end of
    // the array. The bodies of DropBody have at most 7 corners.
    if (count > kMostCorners) return;
    tagVector3 outline[kMostCorners];
    bodies.GetObjectView_Box(index, &record, outline, count);

    CFRect const shown = record.GetTransformView(nullptr);
    tagViewColor const color = record.GetColor();
    auto const& [red, green, blue, alpha] = color;
    // Without corners the area decides: one with width and height is drawn as a circle, and one
    // that is flat in either direction as a line between its opposite corners.
    if (count > 0) {
        MoveToScreen({outline, static_cast<std::size_t>(count)});
        if (!isGround) CFigure::CircleL(shown.Center(), 25, 255, 0, 0, 255, 1);
        CFigure::Vertex3(outline, count, red, green, blue, alpha);
    } else if (shown.IsWidth() && shown.IsHeight()) {
        CFigure::Circle(shown.Center(), shown.HalfXSize(), red, green, blue, alpha);
    } else {
        CFigure::Line(shown.TopLeft(), shown.BottomRight(), red, green, blue, alpha, 1);
    }
    Outline(shown, Inverse(color), 1);

    tagVector3 turned[4];
    // Builds the body a second time, from the area and rotation of its record instead of its
    // physics outline, so that a difference between the two can be seen. It is turned in design
    // units first and fitted afterwards, as the record's area isn't fitted.
    CVertex::MakeScaleRotate(turned, record.m_rcArea, 1, 1, record.m_fRotate * kDegreeToRadian);
    MoveToScreen(turned);
    Outline(turned, {0, 0, 255, isGround ? kBlue.alpha : alpha}, 1);
}

void DrawWalls(Bench& bench) {
    CBoxs const& walls = bench.sandbox.m_cCollisionFiltering.m_cGroundBoxs;
    for (int index = 0; index < walls.TotalBoxs(); ++index) DrawPhysicsBody(walls, index, true, bench.record);
}

void DrawPhysics(Bench& bench) {
    // The world itself is read as a CBoxs here, while its walls are in a list of their own. Both
    // therefore go through the same drawing, and only the flag differs.
    CBoxs const& bodies = bench.sandbox.m_cCollisionFiltering;
    for (int index = 0; index < bodies.TotalBoxs(); ++index) DrawPhysicsBody(bodies, index, false, bench.record);
}

void DrawSparks(Bench& bench) {
    CPMotionMgr& spawner = bench.sandbox.m_cPMotionMgr;
    // Backwards, so that the lowest index is drawn last and lies on top. With no sparks the count
    // begins at -1 and nothing is drawn.
    for (int index = spawner.GetObjectViewTotal() - 1; index >= 0; --index) {
        spawner.GetObjectView(index, &bench.record, bench.corners);
        if (!bench.record.m_bVisible) continue;
        // Called for what it does to the corners; the rectangle it returns isn't needed.
        bench.record.GetTransformView(bench.corners);
        Fill(bench.corners, testdrawing::ColorOfType(bench.record.Type(), bench.record.GetColor().alpha));
    }
}

void DrawCarousel(Bench& bench) {
    CFixedArea const& carousel = bench.sandbox.m_cFixedArea;
    for (int index = 0; index < carousel.GetObjectViewTotal(); ++index) {
        carousel.GetObjectView(index, &bench.record, bench.corners);
        if (!bench.record.m_bVisible) continue;
        CFRect const shown = bench.record.GetTransformView(bench.corners);
        Fill(bench.corners, testdrawing::ColorOfType(bench.record.Type()));
        // The label is the type and not the index, so a number follows its area when that moves on
        // to another place in the list.
        Label(ToString::Format("%02d", bench.record.Type()), shown.TopLeft(), kBlack);
    }
}

void DrawStretch(Bench& bench) {
    bench.sandbox.m_cTouchToPos.GetObjectView(&bench.record, bench.corners);
    if (!bench.record.m_bVisible) return;
    CFRect const shown = bench.record.GetTransformView(bench.corners);
    Fill(bench.corners, kRed);
    Outline(shown, kRed, 1);
}

void DrawKnob(Bench& bench) {
    // Publishes no corners, so those on the bench are still the ones of an earlier pass and
    // mustn't be used here.
    bench.sandbox.m_cTouchMove.GetObjectView(&bench.record);
    testdrawing::Box(bench.record, {.fill = kYellow, .line = kRed});
}

/// Red, and green or blue when mirrored.
void DrawPlayers(Bench& bench) {
    for (CFlaxMgr& player : bench.sandbox.m_cFlaxMgr) {
        player.GetObjectView(&bench.record, bench.corners);
        if (!bench.record.m_bVisible) continue;
        CFRect const shown = bench.record.GetTransformView(bench.corners);
        bool const isFlipX = bench.record.IsFlipX();
        bool const isFlipY = bench.record.IsFlipY();
        auto const full = [](bool on) { return static_cast<std::uint8_t>(on ? 255 : 0); };
        // Exactly one channel is lit for no mirroring or for one axis. Mirrored along both, a
        // player gets green and blue together, (0, 255, 255).
        tagViewColor const color{full(!isFlipX && !isFlipY), full(isFlipX), full(isFlipY), 255};
        Fill(bench.corners, color);
        Point(bench.corners[0], kWhite, 5);
        Outline(shown, Inverse(color), 1);
    }
}

void DrawMotions(Bench& bench) {
    for (CFlaxMgrs const& motions : bench.sandbox.m_cFlaxMgrs) {
        for (int index = 0; index < motions.GetObjectViewTotal(); ++index) {
            motions.GetObjectView(index, &bench.record, bench.corners);
            if (!bench.record.m_bVisible) continue;
            CFRect const shown = bench.record.GetTransformView(bench.corners);
            bool const isFlipped = bench.record.m_nFlip != 0;
            Outline(bench.corners, isFlipped ? kBlue : kCyan, 2);
            Point(bench.corners[0], kWhite, 5);
            Outline(shown, isFlipped ? kBlue : kRed, 1);
            // Two of the record's user floats serve as a position. They belong to the record just
            // published and aren't fitted, hence TransPos.
            CFPoint const way(bench.record.GetUserFloat(0), bench.record.GetUserFloat(1));
            Point(gtResizeInfo.TransPos(way), kRed, 5);
        }
    }
}

/// From the back to the front.
constexpr void (*kPasses[])(Bench&) = {
    DrawPatrol,     DrawStillBody,    DrawSecondBody,  DrawThirdBody, DrawBounds,     DrawGrid,
    DrawRow,        DrawQuads,        DrawExtraBodies, DrawNumbers,   DrawProjection, DrawContact,
    DrawShapes,     DrawQuadWithArcs, DrawFloorShapes, DrawFloor,     DrawCamera,     DrawWalls,
    DrawPhysics,    DrawPolygons,     DrawSparks,      DrawCarousel,  DrawTransforms, DrawStretch,
    DrawVelocities, DrawSplitter,     DrawKnob,        DrawPlayers,   DrawMotions,
};

}  // namespace

// Each call makes a fresh bench, so nothing in the record outlasts a drawing; within one, it
// passes from pass to pass in the order of the table. The process comes from the global selection,
// and the argument has no effect.
int CSelection::OnDraw_Temp(int) {
    Bench bench{gcSelection.m_cTempProcess};
    for (auto const draw : kPasses) draw(bench);
    return 0;
}
