using Engine;

namespace VYRClient;

/// <summary>Keeps its object at the camera's position, so that the object's collider touches each <see cref="SceneShowBox"/> within sight.</summary>
public class SightRange : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.Transform.Position;
    }
}
