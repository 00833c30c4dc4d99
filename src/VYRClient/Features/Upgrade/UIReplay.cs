using Engine;

namespace VYRClient;

/// <summary>Plays the tweens below it from their beginning whenever it is shown.</summary>
public sealed class UIReplay : Component
{
    /// <summary>The effect that sounds with them, in place of the window's last one; 0 for none.</summary>
    public int Sound;

    protected override void OnEnabled()
    {
        // A template that is only being built has no window yet, and stays silent.
        if (Sound != 0 && GetInParents<UIBase>() is { } owner)
            owner.PlaySound(Sound);
        foreach (var tween in Object.AllInChildren<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }
}
