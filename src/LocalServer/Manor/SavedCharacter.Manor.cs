namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>
    /// Results of manor battles that were decided while the player was disconnected or loading the zone; true for a win. They are added to the progress of
    /// quests when the character is next selected.
    /// </summary>
    public List<bool> BattlesWhileAway { get; set; } = [];
}
