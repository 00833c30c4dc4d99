namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Behaviour graphs that the player's client may run for quests. Those of ended quests stay, because requests may arrive late.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}
