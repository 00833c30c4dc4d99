namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Whether its guild won, for each battle that was decided while its player was cut off from it. They are counted as soon as his client can be told.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
