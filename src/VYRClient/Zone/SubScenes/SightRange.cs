using Engine;

namespace VYRClient;

/// <summary>Carries the collider beside it along with the camera, so that it touches the show boxes that the player could see.</summary>
public class SightRange : Component, IEachFrame
{
    public void EachFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Position = camera.Transform.Position;
    }
}
