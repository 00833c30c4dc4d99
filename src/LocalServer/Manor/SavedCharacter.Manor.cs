namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>
    /// Results of manor battles that were decided while the player was disconnected; true for a win. They are added to the progress of his quests when he
    /// returns.
    /// </summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
