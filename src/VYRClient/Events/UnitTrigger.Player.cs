namespace VYRClient;

public partial class UnitTrigger
{
    /// <summary>The player has told the character where to walk.</summary>
    public event Action? onPlayerMoveKey;
    public event Action? onPlayerDead;

    public void OnPlayerMoveKey() => onPlayerMoveKey?.Invoke();
    public void OnPlayerDead() => onPlayerDead?.Invoke();
}
