namespace VYRShareLib;

/// <summary>One of the account's characters on a server group.</summary>
[WireRecord(360)]
public partial class CharacterNameInfo
{
    [Wire(1)] public string? charName { get; set; }
    [Wire(2)] public int characterId { get; set; } // the character class
}
