/*
 * Checks the matrix and quaternion routines against each other and against points traced by hand.
 * Points are row vectors multiplied from the left, so translation sits in the fourth row and
 * whatever is added later acts later. A default CMatrix is the identity, which is why ExpectSame()
 * against CMatrix() serves as the test for it. Several cases pass one matrix as both input and
 * output.
 */
#include "Library/Base/Geometry/Matrix.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/Angle.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/VectorChecks.h"

namespace {

constexpr float kQuarter = kPi / 2;
constexpr tagMatrix kUneven = {{{2, 1, 0, 1}, {-1, 3, 2, 0}, {0, 1, 4, 2}, {5, 0, 1, 1}}};

void ExpectSame(tagMatrix const& a, tagMatrix const& b) {
    for (int r = 0; r < 4; ++r) {
        for (int c = 0; c < 4; ++c) EXPECT_NEAR(a.m[r][c], b.m[r][c], 1e-5) << r << ',' << c;
    }
}

}  // namespace

TEST(Matrix, EachRotationTurnsTheSameWayInAllItsForms) {
    struct {
        tagMatrix* (*rotate)(tagMatrix*, float, bool);
        tagVector3 axis, from, to;
    } const cases[] = {
        {CMatrix::MatrixRotateX, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}},
        {CMatrix::MatrixRotateY, {0, 1, 0}, {0, 0, 1}, {1, 0, 0}},
        {CMatrix::MatrixRotateZ, {0, 0, 1}, {1, 0, 0}, {0, 1, 0}},
    };
    for (auto const& c : cases) {
        // Starting from uneven values shows that the rotation overwrites the entire matrix.
        tagMatrix turn = kUneven;
        EXPECT_TRUE(IsAbout(c.rotate(&turn, kQuarter, true)->TransformCoord(c.from), -c.to));
        // The flag true turns the opposite way. This call has to come second, because the
        // comparisons below expect turn to hold the forward rotation.
        EXPECT_TRUE(IsAbout(c.rotate(&turn, kQuarter, false)->TransformCoord(c.from), c.to));

        tagVector3 angles = c.axis * kQuarter;
        CMatrix composed;
        composed.SetRotateOiler(angles.x, angles.y, angles.z);
        ExpectSame(composed, turn);
        composed.SetRotateQuat(angles.x, angles.y, angles.z);
        ExpectSame(composed, turn);

        tagVector4 quaternion;
        // The axis passed in has length pi / 2 and is normalised in place, so angles no longer
        // holds angles after this call.
        CMatrix::QuaternionRotateAxis(&quaternion, &angles, kQuarter);
        EXPECT_TRUE(IsAbout(angles, c.axis));
        tagMatrix fromQuaternion = kUneven;
        ExpectSame(*CMatrix::MatrixRotateQuaternion(&fromQuaternion, &quaternion), turn);
    }
}

TEST(Matrix, CombinedAnglesKeepTheirOrder) {
    CMatrix quaternion, stepwise;
    quaternion.SetRotateQuat(0.3f, 0.5f, 0.7f);
    // Rotating about x and y first and adding z afterwards must equal the combined call; a
    // different order would give another matrix.
    stepwise.SetRotateOiler(0.3f, 0.5f, 0);
    stepwise.AddRotateOiler(0, 0, 0.7f);
    CMatrix euler;
    euler.SetRotateOiler(0.3f, 0.5f, 0.7f);
    ExpectSame(euler, stepwise);
    ExpectSame(quaternion, stepwise);
}

TEST(Matrix, SingleAnglesComeBackFromAQuaternion) {
    for (tagVector3 angles : {tagVector3(0.4f, 0, 0), {0, -0.4f, 0}, {0, 0, 2.5f}}) {
        tagVector4 quaternion;
        EXPECT_FLOAT_EQ(CMatrix::QuaternionRotateYawPitchRoll(&quaternion, angles.x, angles.y, angles.z), 1);
        tagVector3 back;
        CMatrix::YawPitchRollRotateQuaternion(&quaternion, back.x, back.y, back.z);
        EXPECT_TRUE(IsAbout(back, angles));
    }
    // Rounding makes twice the product of x and w slightly more than 1, outside the domain of the
    // arc sine. The angle must still be a quarter turn and not NaN.
    tagVector4 const roundedUp(0.7071069f, 0, 0, 0.7071069f);
    float yaw, pitch, roll;
    CMatrix::YawPitchRollRotateQuaternion(&roundedUp, yaw, pitch, roll);
    EXPECT_FLOAT_EQ(pitch, kQuarter);
}

TEST(Matrix, InvertsAndTransposesInPlace) {
    tagMatrix const diagonal = {{{2, 0, 0, 0}, {0, 4, 0, 0}, {0, 0, 8, 0}, {0, 0, 0, 1}}};
    // The value returned is the determinant: 2 * 4 * 8 * 1 = 64.
    EXPECT_EQ(CMatrix::MatrixCofactor(&diagonal), 64);

    tagMatrix matrix = kUneven;
    // Source and target are the same object, here and in the product, so results must not
    // overwrite entries that are still needed.
    CMatrix::MatrixInverse(&matrix, &matrix);
    CMatrix::MultiplyMatrixMatrix(&matrix, &kUneven, &matrix);
    ExpectSame(matrix, CMatrix());

    CMatrix::MatrixInverse(&matrix, &matrix.Clear());
    ExpectSame(matrix, CMatrix());

    matrix = kUneven;
    CMatrix::MatrixTranspose(&matrix, &matrix);
    ExpectSame(matrix, {{{2, -1, 0, 5}, {1, 3, 1, 0}, {0, 2, 4, 1}, {1, 0, 2, 1}}});
}

TEST(Matrix, TheSmallInverseIsTransposed) {
    // The plain inverse has rows (-2, 1) and (1.5, -0.5); here the off-diagonal entries change
    // places.
    tagMatrix2 matrix(1, 2, 3, 4);
    ASSERT_TRUE(matrix.Inverse());
    EXPECT_TRUE(
        IsAbout(tagVector4(matrix.m[0][0], matrix.m[0][1], matrix.m[1][0], matrix.m[1][1]), {-2, 1.5f, 1, -0.5f}));
    // The determinant is 1 * 4 - 2 * 2 = 0, so the call fails and leaves the values alone.
    tagMatrix2 singular(1, 2, 2, 4);
    EXPECT_FALSE(singular.Inverse());
    EXPECT_EQ(singular.m[1][1], 4);
}

TEST(Matrix, DividesAPointByItsWUnlessThatIsZero) {
    EXPECT_TRUE(IsAbout(kUneven.Transform({1, 1, 1}), {6, 5, 7, 4}));
    // (6, 5, 7) is divided by w = 4. For (-1, 0, 0) below, w = -1 + 1 = 0 and the division is left
    // out.
    EXPECT_TRUE(IsAbout(kUneven.TransformCoord({1, 1, 1}), {1.5f, 1.25f, 1.75f}));
    EXPECT_TRUE(IsAbout(kUneven.TransformCoord({-1, 0, 0}), {3, -1, 1}));
    EXPECT_TRUE(PointNear(CMatrix::VectorTransformCoord(&kUneven, CFPoint(1, 1)), {3, 2}));
    EXPECT_TRUE(IsAbout(tagMatrix3{{{1, 2, 0}, {0, 1, 0}, {5, 6, 1}}}.Transform({1, 2}), {6, 10}));
}

TEST(Matrix, NullPointersChangeNothing) {
    CMatrix matrix;
    matrix.MultiplyMatrixMatrix(nullptr);
    matrix.MultiplyMatrixMatrix(&matrix, nullptr);
    CMatrix::MatrixScalarMultiply(&matrix, nullptr, 2);
    EXPECT_EQ(CMatrix::MatrixAdjoint(&matrix, nullptr), nullptr);
    EXPECT_EQ(CMatrix::MatrixRotateQuaternion(&matrix, nullptr), nullptr);
    ExpectSame(matrix, CMatrix());
    EXPECT_EQ(CMatrix::MatrixTranslate(nullptr, 1, 2, 3), nullptr);
    EXPECT_TRUE(IsAbout(CMatrix::VectorTransformCoord(nullptr, tagVector3(1, 2, 3)), {1, 2, 3}));
}

TEST(Matrix, WorkMatricesActAsRotationScaleShearTranslation) {
    CMatrix matrix;
    // These calls only fill separate work matrices; the matrix itself stays the identity until
    // MultiplyMatrix(), and the order in which they are called has no influence.
    matrix.Translate(10, 20, 30);
    matrix.Shearing(0, 0, kPi / 4, 0, 0, 0);
    matrix.Scale(2, 3, 4);
    matrix.RotateOiler(0, 0, kQuarter);
    ExpectSame(matrix, CMatrix());
    matrix.MultiplyMatrix();
    // (1, 1, 1) turns to (-1, 1, 1), scales to (-2, 3, 4) and moves to (8, 23, 34); the shear is
    // not used.
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({1, 1, 1}), {8, 23, 34}));
    // This form shears between scale and translation, adding y = 3 to x = -2, and x ends at 1 + 10
    // = 11.
    matrix.MultiplyMatrix_Shearing();
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({1, 1, 1}), {11, 23, 34}));
}

TEST(Matrix, BuildersActAfterTheCurrentMatrixAndAboutTheirCentre) {
    // The point (2, 1) reaches the Add builders as (12, 1), after the translation by 10; the Set
    // builders discard that. AddTransScale works about its centre: 10 + (12 - 10) * 2 = 14, while
    // AddTransToScale does not move back and stops at 4. Area01 measures from the rectangle's
    // corner, 10 + 2 * 20 = 50, and Area11 from its centre, 20 + 2 * 20 = 60.
    struct {
        void (*build)(CMatrix&);
        tagVector3 image;
    } const cases[] = {
        {[](CMatrix& m) { m.SetScale(2, 2, 1); }, {4, 2}},
        {[](CMatrix& m) { m.AddScale(2, 2, 1); }, {24, 2}},
        {[](CMatrix& m) { m.AddTranslate(1, 2, 3); }, {13, 3, 3}},
        {[](CMatrix& m) { m.AddTransScale(10, 0, 0, 2, 3, 1); }, {14, 3}},
        {[](CMatrix& m) { m.AddTransToScale(10, 0, 0, 2, 3, 1); }, {4, 3}},
        {[](CMatrix& m) { m.AddTransRotateOiler(10, 1, 0, 0, 0, kQuarter); }, {10, 3}},
        {[](CMatrix& m) { m.AddTransRotateQuat(10, 1, 0, 0, 0, kQuarter); }, {10, 3}},
        {[](CMatrix& m) { m.AddTransShearing(10, 0, 0, kPi / 4, 0, 0, 0, 0, 0); }, {12, 3}},
        {[](CMatrix& m) { m.SetMatrixArea01(CFRect(10, 20, 30, 60)); }, {50, 60}},
        {[](CMatrix& m) { m.SetMatrixArea11(CFRect(10, 20, 30, 60)); }, {60, 80}},
    };
    for (auto const& c : cases) {
        CMatrix matrix;
        matrix.SetTranslate(10, 0, 0);
        c.build(matrix);
        EXPECT_TRUE(IsAbout(matrix.TransformCoord({2, 1}), c.image)) << &c - cases;
    }
}

TEST(Matrix, TransformsRectangles) {
    CMatrix matrix;
    matrix.SetRotateQuat(0, 0, kQuarter);
    matrix.AddTranslate(100, 0, 0);
    // The corners map to (98, 1) and (94, 3). The first form sorts them into a proper rectangle,
    // while the LRTB form keeps each edge where its corner went, so left may exceed right.
    EXPECT_TRUE(IsAbout(matrix.VectorTransformCoord(CFRect(1, 2, 3, 6)), {94, 1, 98, 3}));
    EXPECT_TRUE(IsAbout(matrix.VectorTransformCoordLRTB(CFRect(1, 2, 3, 6)), {98, 1, 94, 3}));
}
