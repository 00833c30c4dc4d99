using Engine;

namespace VYRClient;

/// <summary>The way to the publisher's attribution of installs, which only phones have.</summary>
public sealed class QXAds : Component
{
    static QXAds? _instance;

    public string androidPluginClass = "QXAdsEnginePlugin";
    public bool androidEnableDebug;

    public static QXAds? instance => _instance;

    /// <summary>Calls a static method of a class of the phone's runtime: class, method, arguments. None where there is no such runtime.</summary>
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

    public void setDeviceToken(string? deviceToken)
    {
        if (!string.IsNullOrEmpty(deviceToken))
            Call("setPushToken", deviceToken);
    }

    /// <summary>The first one stays, below the platform's manager.</summary>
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
