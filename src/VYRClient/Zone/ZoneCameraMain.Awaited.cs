/*
 * Takes cull distances, a height offset and a custom view; the calls change nothing.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

public partial class ZoneCameraMain
{
    public void SetLayerCullDistance(float[] distances) { } // TODO(Hero)
    public void SetCameraHeightOffset(float h) { } // TODO(Hero)
    public void SetCustomCameraView(Vector3 pos, Quaternion rot, float fov) { } // TODO(Hero)
}
