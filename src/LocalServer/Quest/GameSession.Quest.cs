using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>Id of the zone in which the character last spawned. 0 from the character's selection until its first spawn.</summary>
    internal int QuestZoneId { get; set; }

    /// <summary>The instance quests that the player has reached, including completed ones.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>The player object that last spawned with the selected character, to detect a reconnect.</summary>
    internal Player? InstanceVisitor { get; set; }
}
