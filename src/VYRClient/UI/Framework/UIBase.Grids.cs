/*
 * Looks up and deletes the cards under a grid. Lookups by index use the grid's direct children,
 * while bulk operations search below it. Deletions pass each card's ID to the UI manager, then
 * reposition the grid to lay out what is left.
 */
using Engine;

namespace VYRClient;

// Access to the cards in a grid.
public abstract partial class UIBase
{
    public static UICard? GetCard(Grid grid, int index) => GetCard<UICard>(grid, index);

    /// <summary>
    /// With three children, index 2 gives the last one, while -1 and 3 give null, as does a child
    /// without the component.
    /// </summary>
    public static T? GetCard<T>(Grid grid, int index) where T : Component =>
        index >= 0 && index < grid.Transform.ChildCount ? grid.Transform.Children[index].GetComponent<T>() : null;

    /// <summary>Returns the active cards.</summary>
    public static List<UICard> GetCards(Grid grid) => GetCards<UICard>(grid);

    public static List<T> GetCards<T>(Grid grid) where T : Component => grid.Object.AllInChildren<T>();

    [PublicAPI]
    public static void DeleteCard(Grid grid, int index)
    {
        var card = GetCard(grid, index);
        if (card != null)
            UIManager.Instance.DeleteUI(card.ID);
        grid.Reposition();
    }

    public static void DeleteAllCard(Grid grid)
    {
        // Inactive cards stay, because GetCards skips them.
        foreach (var card in GetCards(grid))
            UIManager.Instance.DeleteUI(card.ID);
        grid.Reposition();
    }

    /// <summary>Empties the grid now, not at the end of the frame.</summary>
    public static void DeleteAllObject(Grid grid)
    {
        foreach (var card in grid.Object.AllInChildren<UICard>(inactiveToo: true))
            UIManager.Instance.DeleteUI(card.ID);
        while (grid.Transform.ChildCount > 0)
        {
            var child = grid.Transform.Children[^1];
            // Detaching lowers ChildCount, so the loop ends and Reposition finds no children.
            child.SetParent(null);
            Destroy(child.Object);
        }
        grid.Reposition();
    }

    [PublicAPI]
    public void DeleteAllObject(string key)
    {
        var grid = GetUIEventObject<Grid>(key);
        if (grid != null)
            DeleteAllObject(grid);
    }
}
