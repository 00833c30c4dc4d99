using Engine;

namespace VYRClient;

/// <summary>The two things that the owner of a long list does with its grid.</summary>
public static class ReuseGridCards
{
    /// <summary>Gives the grid as many cards as it can show, and more when its panel grows; nothing when it has them already.</summary>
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

    /// <summary>Draws the list anew from its beginning, after the data changed.</summary>
    public static void ShowFromTop(this UIReuseGrid grid)
    {
        grid.updateflag = true;
        grid.SetPosition(0);
    }
}
