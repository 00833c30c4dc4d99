namespace LocalServer;

public sealed partial class Player
{
    /// <summary>The graphs of its quests, also of those that have just ended, whose last steps may still come.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}
