using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves a UI element over a world position, but does not follow it.</summary>
public sealed class UIFromWorldTransform : Component
{
    /// <param name="time">not used</param>
    [PublicAPI]
    public void Attach(Transform worldTransform, float time) =>
        Transform.LocalPosition = UIZoneHUD.GetInstance() is { } hud ? hud.GetViewportPos(worldTransform.Position, Transform) : Vector3.Zero;
}
