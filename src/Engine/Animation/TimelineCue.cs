namespace Engine;

/// <summary>At a moment of a timeline a figure goes to a state of its controller.</summary>
[TemplateData]
public sealed class TimelineCue
{
    public float At { get; set; }
    public string State { get; set; } = "";
    /// <summary>Seconds in which the figure leaves what it did before.</summary>
    public float Fade { get; set; }
}
