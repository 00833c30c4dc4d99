using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>Id of the zone in which the character last spawned. 0 from the character's selection until its first spawn.</summary>
    internal int QuestZoneId { get; set; }

    /// <summary>Quests of the current instanced zone that the player has started, including completed ones. Kept for reconnects.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>The <see cref="Player"/> object of the character's last spawn. Each reconnect creates a new object, and is detected by that.</summary>
    internal Player? InstanceVisitor { get; set; }
}
