#include "Library/Base/FxMath.h"

#include <cmath>
#include <iterator>
#include <limits>
#include <numbers>
#include <type_traits>

namespace {

constexpr int kHalfOfFractionBits = 6;
constexpr int kRightAngle = 90 * CFxMath::kOne;
constexpr int kHalfTurn = 2 * kRightAngle;
constexpr int kTurn = 4 * kRightAngle;

template <class Int>
Int WrappingProduct(Int a, Int b) {
    return static_cast<Int>(static_cast<std::make_unsigned_t<Int>>(a) * b);
}

/// The processor traps on the smallest number divided by -1.
template <class Int>
Int WrappingQuotient(Int a, Int b) {
    return b == 0 ? 0 : b == -1 ? WrappingProduct(a, b) : a / b;
}

template <class Int>
Int MulDiv(Int a, Int b, Int c) {
    if (c == 0) return 0;
    Int const product = WrappingProduct(a, b);
    Int const remainder = c == -1 ? 0 : product % c;
    std::make_unsigned_t<Int> const roundUp = remainder >= c / 2;
    return static_cast<Int>(WrappingQuotient(product, c) + roundUp);
}

}  // namespace

int _MulDiv(int a, int b, int c) { return MulDiv(a, b, c); }
long long _MulLLDiv(long long a, long long b, long long c) { return MulDiv(a, b, c); }

unsigned short CFxMath::m_awSinTable[];
bool CFxMath::m_bInitSinTable = InitSinTable();

bool CFxMath::InitSinTable() {
    for (int i = 0; i < std::ssize(m_awSinTable); ++i) {
        double const degrees = static_cast<double>(i) / kEntriesPerDegree;
        m_awSinTable[i] = static_cast<unsigned short>(std::sin(degrees * (std::numbers::pi / 180)) * kOne + 0.5);
    }
    return true;
}

int CFxMath::FfloatMul2(int a, int b) { return WrappingProduct(a >> kHalfOfFractionBits, b >> kHalfOfFractionBits); }
int CFxMath::FfloatDiv2(int a, int b) { return WrappingQuotient(a, b); }

int CFxMath::FfloatSin(int angle) {
    angle %= kTurn;
    if (angle < 0) angle += kTurn;
    int folded = angle % kHalfTurn;
    if (folded > kRightAngle) folded = kHalfTurn - folded;
    int const sine = folded == kRightAngle ? kOne : m_awSinTable[folded / (kOne / kEntriesPerDegree)];
    return angle < kHalfTurn ? sine : -sine;
}

int CFxMath::FfloatCos(int angle) { return FfloatSin(angle % kTurn + kRightAngle); }

int CFxMath::FfloatTan(int angle) {
    int const cosine = FfloatCos(angle);
    return cosine == 0 ? std::numeric_limits<int>::max() : _MulDiv(FfloatSin(angle), kOne, cosine);
}
