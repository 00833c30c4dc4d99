using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays the tweens below it from their beginning whenever it is shown.</summary>
public sealed class UIReplay : Component
{
    protected override void OnEnabled()
    {
        foreach (var tween in Object.AllInChildren<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }
}
