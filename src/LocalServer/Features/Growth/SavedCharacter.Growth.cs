namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The points spent on each stat.</summary>
    public Dictionary<int, int> Growth { get; set; } = [];

    /// <summary>Upgrade step of each rune, by <c>statRuneGroupId</c>. A rune that is missing here is at step 1.</summary>
    public Dictionary<int, int> Runes { get; set; } = [];
}
