namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Ids of the nodes that run only once and have run, by the path of their graph.</summary>
    public Dictionary<string, int[]> ScenarioSteps { get; set; } = [];
}
