using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

public static class HudUtil
{
    const float FadeSeconds = 0.2f;

    /// <summary>Returns the window whose template is at <paramref name="path"/>; null if it has not been created.</summary>
    public static UIBase? Find(string path) => UIManager.IsInstall ? UIManager.Instance.GetUI(path) : null;

    public static void Toggle<T>() where T : UIBase
    {
        if (!UIManager.HideShown<T>())
            UIManager.Open<T>();
    }

    /// <summary>Shows the window whose template is at <paramref name="path"/>. Hides the window if it is already shown.</summary>
    public static void Toggle(string path)
    {
        if (UIManager.Instance.IsShow(path))
            UIManager.Instance.HideUI(path);
        else
            UIManager.Instance.ShowUI(path);
    }

    public static void Confirm(string textKey, PopUpMessageBox.ResultDelegate onResult, string okKey = "UIConfirm") =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get(textKey), PopUpMessageBox.ePopupType.OkCancel, onResult, okKey);

    /// <param name="folder">path pattern from <see cref="UIName"/>, with {0} for the texture's name</param>
    public static string PathOf(string folder, string? name) => string.Format(CultureInfo.InvariantCulture, folder, name);

    /// <summary>Shows a texture on a child. Does nothing if <paramref name="name"/> is empty.</summary>
    public static void SetPicture(this UIBase ui, string key, string folder, string? name)
    {
        if (!string.IsNullOrEmpty(name))
            ui.SetTexture(key, PathOf(folder, name));
    }

    /// <summary>Returns the time left of a status effect; zero if the effect never ends.</summary>
    public static TimeSpan TimeLeft(CharStatusEffect effect) =>
        TimeSpan.FromSeconds(effect.absoluteTime == float.MaxValue ? 0 : Math.Max(0, effect.absoluteTime - RuleClock.Seconds()));

    /// <summary>Returns the gap between the player and another character in metres; 0 if one is missing.</summary>
    public static float DistanceTo(ZoneCharacterControl? other) =>
        other != null && ZonePlayer.OwnCharacter is { } own ? Math.Max(0, own.GetCharacterAi().Distance(other.GetCharacterAi())) : 0;

    /// <summary>Plays the effect of a child from the start, even if it is still playing.</summary>
    public static void Flash(this UIBase ui, string key)
    {
        ui.SetVisible(key, false);
        ui.SetVisible(key, true);
    }

    /// <summary>Waits for <paramref name="seconds"/>. The object fades out during the last <see cref="FadeSeconds"/> of that time.</summary>
    public static IEnumerator ShowFor(SceneObject shown, float seconds)
    {
        yield return Waiters.Seconds(seconds - FadeSeconds);
        TweenAlpha.Begin(shown, FadeSeconds, alpha: 0);
        yield return Waiters.Seconds(Math.Min(seconds, FadeSeconds));
    }

    /// <summary>Stops a coroutine, and clears the reference to it.</summary>
    public static void Stop(ref Coroutine? coroutine)
    {
        coroutine?.Stop();
        coroutine = null;
    }
}
