using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Circles horizontally around <see cref="targetPos"/>. If it is null, the centre lies below the object's initial position.</summary>
public class RoundMove : Component, IEachFrame
{
    Vector3 center;
    /// <summary>Current angle, in radians.</summary>
    float dt;

    public Transform? targetPos;
    public float radius = 3;

    /// <summary>Radians per second.</summary>
    public float speed = 1;

    public void EachFrame()
    {
        if (targetPos != null)
            center = targetPos.Position;
        dt = (dt + Clock.Delta * speed) % MathF.Tau;
        var angle = dt;
        Transform.Position = center + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * radius;
    }

    protected override void OnEnabled()
    {
        dt = 0;
        center = Transform.Position - Vector3.UnitY * radius;
    }
}
