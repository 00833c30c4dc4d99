namespace VYRClient;

/// <summary>The kinds of letters in a search text.</summary>
[Flags]
public enum WordType
{
    None = 0,
    LetterOnly = 1,
    /// <summary>Starts with a bare consonant: a search by initials.</summary>
    ConsonantsOnly = 2,
    Combined = 4,
    All = LetterOnly | ConsonantsOnly | Combined,
}
