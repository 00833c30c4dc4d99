namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Ids of the one-time steps that have already run, by the path of their behaviour graph.</summary>
    public Dictionary<string, int[]> ScenarioSteps { get; set; } = [];
}
