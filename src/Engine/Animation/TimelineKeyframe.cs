using System.Numerics;

namespace Engine;

/// <summary>Where something stands at a moment of a timeline, and what it looks at. Both are places about its parent.</summary>
[TemplateData]
public sealed class TimelineKeyframe
{
    public float At { get; set; }
    public Vector3 Place { get; set; }
    public Vector3 Look { get; set; }
}
