namespace Engine;

/// <summary>What a font file says about one of its faces before any measure is read.</summary>
sealed record FontHeader(int Index, List<string> Families, int Weight, bool IsItalic, Dictionary<string, (long At, int Length)> Tables);
