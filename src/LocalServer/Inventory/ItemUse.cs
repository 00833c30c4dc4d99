using VYRShareLib;

namespace LocalServer;

/// <summary>A player wants to use so many of a stack. Count, level and cooldown have been checked.</summary>
public sealed class ItemUse(Player player, Item stack, long count, int targetId)
{
    public Player Player => player;
    public Item Stack => stack;
    public ItemData Row => stack.Row;
    public long Count { get; } = count;

    /// <summary>The actor that it is used on, 0 for none. It comes from the request, unchecked.</summary>
    public int TargetId => targetId;

    /// <summary>How many it costs.</summary>
    public long Spent { get; set; } = count;

    internal Action? Effect { get; private set; }

    /// <summary>Agrees to the use. The effect runs when the items are taken and the client has its answer.</summary>
    public eCommonResult Then(Action effect)
    {
        Effect = effect;
        return eCommonResult.Success;
    }
}
