using System.Numerics;
using Engine;

namespace Showcase;

/// <summary>Moves a figure in a circle.</summary>
sealed class Walker : Component, IEachFrame
{
    public float Radius { get; set; } = 2.6f;
    public float Pace { get; set; } = 1.35f;
    public float Around { get; set; }

    public void EachFrame()
    {
        Around += Clock.Delta * Pace / Radius;
        Transform.LocalPosition = new Vector3(MathF.Sin(Around) * Radius, 0, MathF.Cos(Around) * Radius);
        Transform.LocalAngles = new Vector3(0, Around * 180 / MathF.PI + 90, 0);
    }
}
