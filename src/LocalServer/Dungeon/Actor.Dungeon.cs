namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>
    /// Whether the actor was already ordered out of its zone because its daily time is used up. A second order could take it out of the next zone too.
    /// </summary>
    internal bool IsOutOfTime { get; set; }
}
