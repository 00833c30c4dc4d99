namespace VYRClient;

/// <summary>Tracks the popup that reads the digit keys. While it is open, the digit keys trigger no skills.</summary>
public static class DigitKeyFocus
{
    public static UIBase? Reader { get => field == null ? null : field; set; }

    public static bool IsActive => Reader is { IsShow: true } && !GameManager.IsTyping;
}
