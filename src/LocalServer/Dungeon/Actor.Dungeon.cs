namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the actor was ordered out of a zone whose daily time it has used up. A second order would take it out of the next zone too.</summary>
    internal bool IsOutOfTime { get; set; }
}
