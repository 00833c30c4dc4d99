using Engine;

namespace VYRClient;

/// <summary>The main camera of a zone. Its object is the rig that carries the camera.</summary>
public partial class ZoneCameraMain : SingletonComponent<ZoneCameraMain>
{
    public Camera? mainCam { get; private set; }

    protected override void OnWake() => mainCam = GetInChildren<Camera>(true);

    // A camera that came with the scene counts as installed before anyone has asked for it.
    protected override void OnEnabled() => _ = Instance;

    protected override void Dispose(bool disposing) { }
}
