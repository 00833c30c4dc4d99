using Engine;

namespace VYRClient;

/// <summary>Moves the collider on the same object with the camera, so that it touches each <see cref="SceneShowBox"/> in the range of sight.</summary>
public class SightRange : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.Transform.Position;
    }
}
