using Engine;

namespace VYRClient;

/// <summary>Sets up and updates a <see cref="UIReuseGrid"/>.</summary>
public static class ReuseGridCards
{
    /// <summary>Creates the cards of a grid, unless it already has some.</summary>
    public static void Fill(this UIReuseGrid grid, UIReuseGrid.GetDataCountDelegate count, Func<SceneObject, UIReuseCard?> create)
    {
        if (grid.MaxCellList > 0)
            return;
        grid.GetDataCount = count;
        grid.MakeCard = () => create(grid.Object);
        grid.GridInit();
        for (var i = 0; i < grid.MaxCellList; i++)
            grid.AddCard(create(grid.Object)!);
    }

    /// <summary>Updates the list after its data has changed, and scrolls to its beginning.</summary>
    public static void ShowFromTop(this UIReuseGrid grid)
    {
        grid.updateflag = true;
        grid.SetPosition(0);
    }
}
