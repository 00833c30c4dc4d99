namespace VYRClient;

/// <summary>The popup that reads typed digits. While it does, they cast no skills.</summary>
public static class DigitKeyFocus
{
    public static UIBase? Reader { get => field == null ? null : field; set; }

    public static bool AreRead => Reader is { IsShow: true } && !GameManager.IsTyping;
}
