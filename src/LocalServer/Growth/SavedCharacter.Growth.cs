namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The points spent on each stat.</summary>
    public Dictionary<int, int> Growth { get; set; } = [];

    /// <summary>The step of each rune that was raised.</summary>
    public Dictionary<int, int> Runes { get; set; } = [];
}
