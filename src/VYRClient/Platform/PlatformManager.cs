using Engine;

namespace VYRClient;

/// <summary>The publisher's account platform. Without one a login id is all there is.</summary>
public partial class PlatformManager : SingletonComponentDontDestroyEx<PlatformManager>, IGuiPass
{
    const int GuestAuthType = 9999;
    const int DefaultServiceID = 1291;
    const float LowestBrightness = 0.01f;

    float _brightness = 1;

    /// <summary>The publisher's platform asks the player itself before the game ends.</summary>
    public bool ApplicationEndByPlatform => false;

    public bool IsDummyPlatform() => true;
    public bool IsGuestAccount() => GetPlatformAuthType() == GuestAuthType;

    public int GetPlatformAuthType() =>
        GameManager.UserLoginID.EndsWith("_GUEST", StringComparison.OrdinalIgnoreCase) ? GuestAuthType : 0;

    public int GetServiceID(string productType) => DefaultServiceID;
    public string GetUserID_SN() => GameManager.UserLoginID;
    public string GetUserID_Code() => GameManager.UserLoginID;
    public string GetSessionToken() => "";
    public string GetCountry() => "kr_dummy";

    /// <summary>Ends the game in the way of the publisher's platform.</summary>
    public void ApplicationEndHandle(Action? callback)
    {
        callback?.Invoke();
        App.Quit();
    }

    /// <summary>Tells the publisher's advertising where the player is.</summary>
    public void CallPlacement(string placement) { }

    /// <summary>Shows a banner of the publisher. Without one it counts as seen.</summary>
    public void ShowPlatformBanner(string bannerID, Action? bannerDismissCallback) => bannerDismissCallback?.Invoke();

    /// <summary>Has the server look for finished tasks of the publisher's offer wall. Without a wall there are none.</summary>
    public void GetOfferwallItem_packetSend() { }

    /// <summary>Sets the brightness, or hands it back to the system.</summary>
    public void SetBrightness(bool enable, float brightness) => _brightness = enable ? Math.Clamp(brightness, LowestBrightness, 1) : 1;

    /// <summary>A window has no say over the screen's light, so the picture itself gets darker. The eye sees the root of the light.</summary>
    void IGuiPass.DrawGui()
    {
        if (_brightness < 1)
            Gui.Fill(new Rect(0, 0, Screen.Width, Screen.Height), Color.Black with { A = 1 - MathF.Sqrt(_brightness) });
    }
}
