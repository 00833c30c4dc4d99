using Engine;

namespace VYRClient;

/// <summary>Whether the player sees the world, and no window, question or half-typed line keeps him from a scene.</summary>
public class CheckScreenFree : ConditionTask
{
    protected override bool OnCheck() => !UIManager.Instance.IsScreenTaken && !GameManager.IsTyping && !TutorialUiBase.MustWait(float.MaxValue);
}
