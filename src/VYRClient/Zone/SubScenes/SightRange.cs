using Engine;

namespace VYRClient;

/// <summary>Moves its object with the camera. The object's collider triggers each <see cref="SceneShowBox"/> within sight, which then loads its scene.</summary>
public class SightRange : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.Transform.Position;
    }
}
