using Engine;

namespace VYRClient;

/// <summary>Shows toasts: short messages about errors and small successes.</summary>
public static class Toast
{
    public const float Seconds = 2;

    public static void Show(string? text, float seconds = Seconds) => PopupHudMessageBox.Show(text, seconds, delayTime: 0);

    /// <summary>Shows the text of a key, with values for its placeholders.</summary>
    public static void Say(string key, params ReadOnlySpan<object?> values) => Show(values.IsEmpty ? Localization.Get(key) : Localization.Format(key, values));

    /// <summary>Returns true if <paramref name="refusalKey"/> is null. Otherwise returns false, and shows its text if <paramref name="isTold"/> is true.</summary>
    public static bool Passes(string? refusalKey, bool isTold = true)
    {
        if (refusalKey is not null && isTold)
            Say(refusalKey);
        return refusalKey is null;
    }
}
