namespace VYRClient;

public partial class ZoneCameraMain
{
    /// <summary>Shows the world or spares the work of drawing it.</summary>
    public void EnableMainCamera(bool isOn)
    {
        if (mainCam != null)
            mainCam.Enabled = isOn;
    }
}
