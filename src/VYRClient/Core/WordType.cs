namespace VYRClient;

/// <summary>How a search text is written.</summary>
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
