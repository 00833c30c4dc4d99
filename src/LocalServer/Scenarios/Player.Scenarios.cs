namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Behaviour graphs of the player's quests. They stay after a quest has ended, because requests from its last steps may still arrive.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}
