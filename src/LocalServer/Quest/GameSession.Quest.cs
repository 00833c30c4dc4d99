using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>The zone in which the character's quests were last counted; 0 if it comes from the lobby.</summary>
    internal int QuestZoneId { get; set; }

    /// <summary>The instance quests that the player has reached, including completed ones.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>The player that <see cref="InstanceSteps"/> belong to. After a lost connection it is another <see cref="LocalServer.Player"/>.</summary>
    internal Player? InstanceVisitor { get; set; }
}
