namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>It was told to leave a zone whose time it has used up. A second order would take it out of the next zone too.</summary>
    internal bool IsOutOfTime { get; set; }
}
