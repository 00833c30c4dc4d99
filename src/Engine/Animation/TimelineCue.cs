namespace Engine;

/// <summary>A state of its controller that a figure enters at a moment of a timeline.</summary>
[TemplateData]
public sealed class TimelineCue
{
    public float At { get; set; }
    public string State { get; set; } = "";
    /// <summary>Seconds of the fade from the figure's previous state.</summary>
    public float Fade { get; set; }
}
