using Engine;

namespace VYRClient;

/// <summary>The main camera of a zone.</summary>
public partial class ZoneCameraMain : Component
{
    /// <summary>None outside of zones.</summary>
    public static Camera? mainCam { get; private set; }

    protected override void OnWake() => mainCam = GetComponent<Camera>();
}
