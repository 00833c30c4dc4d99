using System.Numerics;

namespace Engine;

/// <summary>"table": places children by their own sizes from the upper left corner.</summary>
sealed class TableElement : UITemplateElement
{
    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var table = item.Object.AddComponent<Table>();
        item.FillsByDefault = true;
        item.Placed = size =>
        {
            // A table's origin is its upper left corner.
            item.Object.Transform.LocalPosition += new Vector3(-size.X / 2, size.Y / 2, 0);
            foreach (var child in item.Children)
                child.Arrange(child.Measure(size), Vector2.Zero);
            // Removes the children from the layout, which would move them again.
            item.Children.Clear();
            table.Reposition();
        };
        return table;
    }
}
