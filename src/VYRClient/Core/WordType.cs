namespace VYRClient;

/// <summary>The kinds of letters in a search text.</summary>
[Flags]
public enum WordType
{
    None = 0,
    LetterOnly = 1,
    /// <summary>The text starts with a single consonant, so the search compares initial consonants only.</summary>
    ConsonantsOnly = 2,
    Combined = 4,
    All = LetterOnly | ConsonantsOnly | Combined,
}
