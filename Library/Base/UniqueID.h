#pragma once

/// A number that no earlier call has given, for telling objects apart. The numbers start at 0x10000, so that small
/// ids set by hand stay free. Safe to call before `main`.
unsigned MakeUniqueID();
