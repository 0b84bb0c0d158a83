"""Vector drawing: shapes, painted layers and glyph outlines, written as SVG."""
