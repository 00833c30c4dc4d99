using VYRShareLib;

namespace VYRClient;

public partial class ZoneCameraMain
{
    public void SetLayerCullDistance(float[] distances) { } // TODO(Hero)
}
