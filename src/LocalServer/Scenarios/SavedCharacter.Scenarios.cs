namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Ids of the one-time nodes that have already run, by the path of their graph.</summary>
    public Dictionary<string, int[]> ScenarioSteps { get; set; } = [];
}
