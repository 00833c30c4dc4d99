using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Puts an element of the UI over a place of the world, once.</summary>
public sealed class UIFromWorldTransform : Component
{
    public void Attach(Transform worldTransform, float time) =>
        Transform.LocalPosition = UIZoneHUD.GetInstance() is { } hud ? hud.GetViewportPos(worldTransform.Position, Transform) : Vector3.Zero;
}
