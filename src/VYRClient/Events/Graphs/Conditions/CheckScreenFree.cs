using Engine;

namespace VYRClient;

/// <summary>Whether the game is in front, and the player writes nothing.</summary>
public class CheckScreenFree : ConditionTask
{
    protected override bool OnCheck() => UIManager.Instance.IsGameInFront && !GameManager.IsTyping;
}
