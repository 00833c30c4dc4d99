using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves its object to the mouse pointer. Works only with an orthographic camera.</summary>
public class LightMover : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.ScreenToWorld(new Vector3(Input.Pointer, 0)) with { Z = Transform.Position.Z };
    }
}
