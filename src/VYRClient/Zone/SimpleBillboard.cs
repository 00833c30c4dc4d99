/*
 * Copies the yaw of the camera that was main at start, and zeroes pitch and roll, each frame.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Faces the camera, but stays upright.</summary>
public class SimpleBillboard : Component, IEachFrame
{
    Camera? cam;

    protected override void OnStart() => cam = Camera.Main;

    public void EachFrame()
    {
        if (cam != null)
            Transform.EulerAngles = new Vector3(0, cam.Transform.EulerAngles.Y, 0);
    }
}
