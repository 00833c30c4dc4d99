using Engine;

namespace VYRClient;

/// <summary>The short notice by which refusals and small successes are told.</summary>
public static class Toast
{
    public const float Seconds = 3;

    const float SecondsPerLetter = 0.045f, SecondsPerSyllable = 0.1f;
    const char FirstSyllable = '\u2E80';

    /// <summary>As long as it takes to read. In a scene it waits until the scene's own line has been read, unless it answers the line that is being sent.</summary>
    public static void Show(string? text, float leastSeconds = Seconds)
    {
        var seconds = Math.Max(leastSeconds, (text ?? "").Sum(static letter => letter < FirstSyllable ? SecondsPerLetter : SecondsPerSyllable));
        if (UIManager.Instance.IsInScene && !(GameManager.IsTyping && Input.WentDown(Key.Enter)))
            PopupHudMessageBox.ShowNews(text, seconds);
        else
            PopupHudMessageBox.Show(text, seconds, 0);
    }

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
