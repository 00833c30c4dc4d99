using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>Id of the zone in which the player last spawned; 0 from the character selection until the first spawn.</summary>
    internal int QuestZoneId { get; set; }

    /// <summary>Quests of the current instanced zone that the player has started, including completed ones. Kept for reconnects.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>The <see cref="Player"/> of the last spawn, by which reconnects are detected.</summary>
    internal Player? InstanceVisitor { get; set; }
}
