using System.Numerics;

namespace Engine;

/// <summary>An object's position at a moment of a timeline, and the point that it looks at. Both are in its parent's space.</summary>
[TemplateData]
public sealed class TimelineKeyframe
{
    public float At { get; set; }
    public Vector3 Place { get; set; }
    public Vector3 Look { get; set; }
}
