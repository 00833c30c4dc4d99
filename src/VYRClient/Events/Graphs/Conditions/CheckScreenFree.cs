using Engine;

namespace VYRClient;

/// <summary>Whether no window is in front of the game, and the player is not typing.</summary>
public class CheckScreenFree : ConditionTask
{
    protected override bool OnCheck() => UIManager.Instance.IsGameInFront && !GameManager.IsTyping;
}
