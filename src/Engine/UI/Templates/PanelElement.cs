namespace Engine;

sealed class PanelElement : UITemplateElement
{
    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        item.FillsByDefault = true;
        item.Panel = item.Object.AddComponent<Panel>();
        // Draws the panel in front of the widgets around it.
        item.Panel.Depth = 1;
        return item.Panel;
    }
}
