namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Results of missed manor battles, still to be counted for quests; true for a win.</summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
