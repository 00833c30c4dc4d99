namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Graphs of the player's quests. Those of quests that have ended stay, because their last steps may still arrive.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}
