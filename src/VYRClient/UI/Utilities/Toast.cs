using Engine;

namespace VYRClient;

/// <summary>The short notice by which refusals and small successes are told.</summary>
public static class Toast
{
    public const float Seconds = 2;

    public static void Show(string? text, float seconds = Seconds) => PopupHudMessageBox.Show(text, seconds, 0);

    /// <summary>The text of a key, with values for its places.</summary>
    public static void Say(string key, params ReadOnlySpan<object?> values) => Show(values.IsEmpty ? Localization.Get(key) : Localization.Format(key, values));

    /// <summary>Toasts the reason, if there is one. True without.</summary>
    public static bool Passes(string? refusalKey, bool isTold = true)
    {
        if (refusalKey is not null && isTold)
            Say(refusalKey);
        return refusalKey is null;
    }
}
