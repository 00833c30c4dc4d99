namespace Engine;

/// <summary>The names and style of one face in a font file, and the positions of its tables.</summary>
sealed record FontHeader(int Index, List<string> Families, int Weight, bool IsItalic, Dictionary<string, (long At, int Length)> Tables);
