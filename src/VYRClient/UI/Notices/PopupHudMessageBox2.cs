namespace VYRClient;

/// <summary>A second short message, for what must not displace the first.</summary>
public static class PopupHudMessageBox2
{
    public static void Show(string? message, float showTime, float delayTime) { }
}
