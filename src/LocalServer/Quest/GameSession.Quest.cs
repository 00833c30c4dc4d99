using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>The zone in which the character's quests were last counted; 0 when it comes from the lobby.</summary>
    internal int QuestZoneId { get; set; }

    /// <summary>The steps of an instance that its visitor has come to, the completed ones too.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>Whose steps they are. After a lost connection it is another <see cref="LocalServer.Player"/>.</summary>
    internal Player? InstanceVisitor { get; set; }
}
