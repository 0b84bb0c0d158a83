/*
 * Sets up a ready playing field for tests: bounds, an owner for reports and one list for each kind
 * of body. Each helper adds a body to its list and hands back a reference, so a test can go on
 * looking at the body while the world works on it.
 */
#pragma once

#include "Library/Motion/Bodies/LCVMotionClash.h"
#include "Library/Motion/KeyedByID.h"
#include "Tests/Support/MotionOwner.h"

/// A world with the lists of a game, and somebody who hears its reports.
struct World : CLCVMotion_Clash {
    TOwnedBodies<CVMotion> balls;
    TOwnedBodies<CVMotion> pegs;
    TOwnedBodies<CVMotionArea> areas;
    TOwnedBodies<CVMotionVec> quads;
    MotionOwner owner;

    explicit World(tagVector4 bounds = {0, 0, 480, 800}) {
        CreateLCVMotion_Clash(bounds, 10, 1, 1);
        SetDBaseIDPtr(&owner);
    }

    CVMotion& AddBall(tagVector3 pos, tagVector3 velocity, bool contactDelete = false) {
        // Balls fly without acceleration or gravity, so they change their velocity only by what a
        // test does to them.
        int const index = AddVMotion_UnFixed(&balls, pos, velocity, 0, {}, m_fRadius, contactDelete);
        return *balls[index].second;
    }
    CVMotion& AddPeg(tagVector3 pos, bool contactDelete = false) {
        CVMotion* const peg = AddKeyedByID(pegs);
        peg->SetVMotion(pos, 10, contactDelete);
        // The base works on lists made known to it, so each helper for an obstacle passes its list
        // on after adding to it.
        MakeFixed(&pegs);
        return *peg;
    }
    CVMotionArea& AddArea(tagVector4 rect, bool contactDelete = false) {
        CVMotionArea* const area = AddKeyedByID(areas);
        area->SetVMotionArea(rect, contactDelete);
        MakeArea(&areas);
        return *area;
    }
    CVMotionVec& AddQuad(tagVector3 center, tagVector3 size, bool contactDelete = false) {
        CVMotionVec* const quad = AddKeyedByID(quads);
        quad->SetVMotionVec(center, size, contactDelete);
        MakeVec(&quads);
        return *quad;
    }
};
