namespace LocalServer;

public sealed partial class Player
{
    /// <summary>The graphs of its quests, also of those that have just ended, whose last steps may still come.</summary>
    internal HashSet<string> QuestGraphs { get; } = [];
}

public sealed partial class SavedCharacter
{
    /// <summary>The nodes of each quest's graph that count once and have happened.</summary>
    public Dictionary<string, int[]> ScenarioSteps { get; set; } = [];
}

public sealed partial class Actor
{
    /// <summary>The actor events that have happened in its life.</summary>
    internal HashSet<int> EventsDone => field ??= [];
}
