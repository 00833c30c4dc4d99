using VYRShareLib;

namespace VYRClient;

/// <summary>A card that shows an item: <see cref="CardItem"/> or <see cref="CardItem2"/>. <see cref="ItemCardMarks"/> sets the icon and the marks of both.</summary>
public interface IItemCard
{
    /// <summary>The owned item; null if only a table row was set.</summary>
    Item? item { get; }
    ItemData? Row { get; }

    /// <summary>Whether to show the id of the owned stack.</summary>
    bool isDebugMode { get; }
}
