namespace VYRClient;

/// <summary>Tracks the popup that reads the digit keys. While there is one, they use no skills.</summary>
public static class DigitKeyFocus
{
    public static UIBase? Reader { get => field == null ? null : field; set; }

    public static bool IsActive => Reader is { IsShow: true } && !GameManager.IsTyping;
}
