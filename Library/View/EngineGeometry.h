#pragma once

#include "Engine/Geometry.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

// The same numbers in the engine's types and in the library's. Nothing is flipped or fitted: see `ToTransform`.

constexpr CFPoint ToFPoint(engine::Point point) { return {point.x, point.y}; }
constexpr CFPoint ToFPoint(engine::Size size) { return {size.width, size.height}; }
constexpr CFRect ToFRect(engine::Rect rect) { return {ToFPoint(rect.origin), ToFPoint(rect.size)}; }

constexpr engine::Point ToEnginePoint(CFPoint const& point) { return {point.x, point.y}; }
constexpr engine::Size ToEngineSize(CFPoint const& size) { return {size.x, size.y}; }
constexpr engine::Rect ToEngineRect(CFRect const& rect) { return {rect.left, rect.top, rect.Width(), rect.Height()}; }
