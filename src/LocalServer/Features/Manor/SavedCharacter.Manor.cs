namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Results of manor battles not yet counted for quests: true for a win.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
