using VYRShareLib;

namespace LocalServer;

/// <summary>A request to use items. Count, level and cooldown are checked before its handler runs.</summary>
public sealed class ItemUse(Player player, Item stack, long count, int targetId)
{
    public Player Player => player;
    public Item Stack => stack;
    public ItemData Row => stack.Row;
    public long Count { get; } = count;

    /// <summary>Unchecked id of the target actor, or 0 without a target.</summary>
    public int TargetId => targetId;

    /// <summary>Number of items that the use consumes.</summary>
    public long Spent { get; set; } = count;

    internal Action? Effect { get; private set; }

    /// <summary>Accepts the use. The effect runs after the items are taken and the reply is sent.</summary>
    public eCommonResult Accept(Action effect)
    {
        Effect = effect;
        return eCommonResult.Success;
    }
}
