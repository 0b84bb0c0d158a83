/*
 * Provides the one instantiation of TFlagWord that ID.h declares extern.
 */
#include "Library/Base/ID.h"

template class TFlagWord<tagID>;
