using Engine;

namespace VYRClient;

/// <summary>Plays the tweens below it from their beginning whenever it is shown.</summary>
public sealed class UIReplay : Component
{
    /// <summary>Sound effect to play with the tweens, in place of the window's last one; 0 for none.</summary>
    public int Sound;

    protected override void OnEnabled()
    {
        // Stays silent while a template is being built, which has no window yet.
        if (Sound != 0 && GetInParents<UIBase>() is { } owner)
            owner.PlaySound(Sound);
        foreach (var tween in Object.AllInChildren<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }
}
