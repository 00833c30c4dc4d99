namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Results of manor battles that ended while the player was disconnected or loading, still to be counted for quests; true for a win.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
