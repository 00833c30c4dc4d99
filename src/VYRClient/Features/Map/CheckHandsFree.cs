using Engine;

namespace VYRClient;

/// <summary>Whether the player does nothing in a window that a journey would take away. The map only shows him the way.</summary>
public class CheckHandsFree : ConditionTask
{
    protected override bool OnCheck() => UIManager.Instance.IsGameInFront || WindowMap.OpenMap != null;
}
