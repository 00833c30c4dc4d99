using VYRShareLib;

namespace VYRClient;

/// <summary>A card that shows an item. <see cref="ItemCardMarks"/> sets its icon and marks.</summary>
public interface IItemCard
{
    /// <summary>The owned item; null if only a table row was set.</summary>
    Item? item { get; }
    ItemData? Row { get; }

    /// <summary>Whether to show the id of the owned stack.</summary>
    bool isDebugMode { get; }
}
