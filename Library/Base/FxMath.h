#pragma once

/// a * b / c, one more when the remainder is at least c / 2 (an integer half, so a divisor of 1 always adds one).
/// The product wraps; a divisor of 0 gives 0.
int _MulDiv(int a, int b, int c);
long long _MulLLDiv(long long a, long long b, long long c);

/// Fixed-point arithmetic with 12 fractional bits. Angles are degrees in the same format.
class CFxMath {
public:
    static constexpr int kOne = 4096;
    static constexpr int kEntriesPerDegree = 128;

    /// The sines from 0 up to, but without, 90 degrees. Filled when the library is loaded.
    static unsigned short m_awSinTable[90 * kEntriesPerDegree];
    static bool m_bInitSinTable;
    static bool InitSinTable();

    /// Each operand loses its low six bits first.
    static int FfloatMul2(int a, int b);
    static void FfloatMul(int& a, int b) { a = FfloatMul2(a, b); }
    /// The whole-number quotient, NOT a fixed-point one. 0 for a divisor of 0.
    static int FfloatDiv2(int a, int b);
    static void FfloatDiv(int& a, int b) { a = FfloatDiv2(a, b); }

    static int FfloatSin(int angle);
    static int FfloatCos(int angle);
    /// The largest int where the cosine is 0.
    static int FfloatTan(int angle);
};
