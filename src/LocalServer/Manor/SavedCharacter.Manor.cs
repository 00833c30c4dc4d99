namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Results of manor battles that ended while the player was disconnected or loading: true for a win. Not yet counted for quests.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
