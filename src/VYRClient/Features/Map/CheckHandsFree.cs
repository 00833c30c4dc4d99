using Engine;

namespace VYRClient;

/// <summary>
/// Whether the player writes nothing and does nothing in a window, which a journey would take away, and is not on his way past a gate to a quest of
/// this land. The map only shows him the way.
/// </summary>
public class CheckHandsFree : ConditionTask
{
    protected override bool OnCheck() => (UIManager.Instance.IsGameInFront || WindowMap.OpenMap != null) && GameManager.TypedInto is not { Value.Length: > 0 }
        && !(UIManager.Find<WidgetHudQuest>() is { } tracker && tracker.IsAutoQuest());
}
