using Engine;

namespace VYRClient;

/// <summary>Whether the HUD is visible, no window covers the game, and the player is not typing.</summary>
public class CheckScreenFree : ConditionTask
{
    protected override bool OnCheck() => UIManager.Instance.IsGameInFront && !GameManager.IsTyping;
}
