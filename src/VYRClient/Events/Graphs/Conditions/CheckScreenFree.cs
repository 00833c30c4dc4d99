using Engine;

namespace VYRClient;

/// <summary>Whether the player sees the world, and no window, question, half-typed line or click keeps him from a scene.</summary>
public class CheckScreenFree : ConditionTask
{
    protected override bool OnCheck() => !UIManager.Instance.IsScreenTaken && !GameManager.IsTyping && !UIEvents.IsClicking && !TutorialUiBase.MustWait(float.MaxValue);
}
