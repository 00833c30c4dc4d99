namespace VYRClient;

/// <summary>Tracks the popup that reads the digit keys.</summary>
public static class DigitKeyFocus
{
    public static UIBase? Reader { get => field == null ? null : field; set; }

    /// <summary>Whether a popup reads the digit keys, which then trigger no skills.</summary>
    public static bool IsActive => Reader is { IsShow: true } && !GameManager.IsTyping;
}
