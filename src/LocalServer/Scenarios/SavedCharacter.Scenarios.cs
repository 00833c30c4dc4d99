namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The nodes of each quest's graph that count once and have happened.</summary>
    public Dictionary<string, int[]> ScenarioSteps { get; set; } = [];
}
