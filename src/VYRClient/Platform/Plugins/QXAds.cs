using Engine;

namespace VYRClient;

/// <summary>Reports events to the ad attribution service. Does nothing on computers.</summary>
public sealed class QXAds : Component
{
    static QXAds? _instance;

    public string androidPluginClass = "QXAdsEnginePlugin";
    public bool androidEnableDebug;

    public static QXAds? instance => _instance;

    /// <summary>Calls a static method of the phone's native runtime: class, method, arguments. Null on other devices.</summary>
    public static Action<string, string, object[]>? CallNative { get; set; }

    static bool created => _instance != null;

    public void init()
    {
        sendDebugEnableToNative(androidEnableDebug);
        Call("onCreate");
    }

    public void sendDebugEnableToNative(bool enable) => Call("setDebugMode", enable);
    public void setUserId(string userId) => Call("setUserId", userId);
    public void setDaxorDeviceId(string daxorDeviceId) => Call("setDaxorDeviceId", daxorDeviceId);
    public void trackingEvent(string eventName) => Call("trackingEvent", eventName);

    [PublicAPI]
    public void setDeviceToken(string? deviceToken)
    {
        if (!string.IsNullOrEmpty(deviceToken))
            Call("setPushToken", deviceToken);
    }

    /// <summary>Keeps only the first instance: destroys the objects of later ones.</summary>
    protected override void OnWake()
    {
        if (created)
        {
            Destroy(Object);
            return;
        }
        _instance = this;
        init();
    }

    void Call(string method, params object[] arguments) => CallNative?.Invoke(androidPluginClass, method, arguments);
}
