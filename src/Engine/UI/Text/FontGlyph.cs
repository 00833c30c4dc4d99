namespace Engine;

/// <summary>The glyph of a character, the face that has it, and how far it moves the pen at size 1. The glyph needs heavier strokes if <c>IsBolder</c>.</summary>
public readonly record struct FontGlyph(FontFace Face, int Glyph, float Advance, bool IsBolder);
