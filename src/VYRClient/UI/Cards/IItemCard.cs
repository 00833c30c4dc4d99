using VYRShareLib;

namespace VYRClient;

/// <summary>A card that shows an item, in a list of its own or in a grid. <see cref="ItemCardMarks"/> has what both can show.</summary>
public interface IItemCard
{
    /// <summary>None when only a row is shown.</summary>
    Item? item { get; }
    ItemData? Row { get; }

    /// <summary>Shows the id of the owned stack.</summary>
    bool isDebugMode { get; }
}
