namespace VYRClient;

/// <summary>The form of a Korean search text: whole syllables, single consonants, or a mixture.</summary>
[Flags]
public enum WordType
{
    None = 0,
    LetterOnly = 1,
    /// <summary>The first letter is a lone Korean consonant, not a whole syllable.</summary>
    ConsonantsOnly = 2,
    Combined = 4,
    All = LetterOnly | ConsonantsOnly | Combined,
}
