namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Behaviour graphs of the player's quests, also of ended quests: their last requests may arrive late.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}
