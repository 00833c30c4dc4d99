using Engine;

namespace VYRClient;

/// <summary>Follows the camera. Each <see cref="SceneShowBox"/> that its collider touches loads a scene.</summary>
public class SightRange : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.Transform.Position;
    }
}
