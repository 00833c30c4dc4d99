using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What many parts of the HUD do alike.</summary>
public static class HudUtil
{
    const float FadeSeconds = 0.2f;

    /// <summary>The window of a path, or none: every part of the HUD may be missing.</summary>
    public static UIBase? Find(string path) => UIManager.IsInstall ? UIManager.Instance.GetUI(path) : null;

    public static void Toggle<T>() where T : UIBase
    {
        if (!UIManager.HideShown<T>())
            UIManager.Open<T>();
    }

    /// <summary>The same for a template without a class.</summary>
    public static void Toggle(string path)
    {
        if (UIManager.Instance.IsShow(path))
            UIManager.Instance.HideUI(path);
        else
            UIManager.Instance.ShowUI(path);
    }

    public static void Confirm(string textKey, PopUpMessageBox.ResultDelegate onResult, string okKey = "UIConfirm") =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get(textKey), PopUpMessageBox.ePopupType.OkCancel, onResult, okKey);

    /// <param name="folder">one of <see cref="UIName"/>'s folders of pictures</param>
    public static string PathOf(string folder, string? name) => string.Format(CultureInfo.InvariantCulture, folder, name);

    /// <summary>No name leaves the picture as it is.</summary>
    public static void SetPicture(this UIBase ui, string key, string folder, string? name)
    {
        if (!string.IsNullOrEmpty(name))
            ui.SetTexture(key, PathOf(folder, name));
    }

    /// <summary>Zero for an effect without an end.</summary>
    public static TimeSpan TimeLeft(CharStatusEffect effect) =>
        TimeSpan.FromSeconds(effect.absoluteTime == float.MaxValue ? 0 : Math.Max(0, effect.absoluteTime - RuleClock.Seconds()));

    /// <summary>Metres from the player's edge to another's, never below zero.</summary>
    public static float DistanceTo(ZoneCharacterControl? other) =>
        other != null && ZonePlayer.OwnCharacter is { } own ? Math.Max(0, own.GetCharacterAi().Distance(other.GetCharacterAi())) : 0;

    /// <summary>Plays the effect of a child from its start, also when it still runs.</summary>
    public static void Flash(this UIBase ui, string key)
    {
        ui.SetVisible(key, false);
        ui.SetVisible(key, true);
    }

    /// <summary>Waits so long; at the end of that time the object fades.</summary>
    public static IEnumerator ShowFor(SceneObject shown, float seconds)
    {
        yield return Waiters.Seconds(seconds - FadeSeconds);
        TweenAlpha.Begin(shown, FadeSeconds, 0);
        yield return Waiters.Seconds(Math.Min(seconds, FadeSeconds));
    }

    /// <summary>Ends a coroutine and forgets it, so that the next one can start.</summary>
    public static void Stop(ref Coroutine? coroutine)
    {
        coroutine?.Stop();
        coroutine = null;
    }
}
