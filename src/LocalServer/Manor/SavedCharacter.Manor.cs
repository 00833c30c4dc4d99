namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Results of battles that were decided while the player was disconnected, true for a win. His quests count them when he returns.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
