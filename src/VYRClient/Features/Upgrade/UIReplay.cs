using Engine;

namespace VYRClient;

/// <summary>Plays the tweens of its child objects from the beginning whenever it is shown.</summary>
public sealed class UIReplay : Component
{
    /// <summary>Sound effect to play with the tweens; 0 for none.</summary>
    public int Sound;

    protected override void OnEnabled()
    {
        // Plays no sound while the window is created, because UIBase is added last.
        if (Sound != 0 && GetInParents<UIBase>() is { } owner)
            owner.PlaySound(Sound);
        foreach (var tween in Object.AllInChildren<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }
}
