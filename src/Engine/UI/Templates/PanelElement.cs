namespace Engine;

sealed class PanelElement : UITemplateElement
{
    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        item.IsContainer = true;
        item.Panel = item.Object.AddComponent<Panel>();
        item.Panel.Depth = 1;
        return item.Panel;
    }
}
