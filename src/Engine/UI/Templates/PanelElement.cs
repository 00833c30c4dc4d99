namespace Engine;

sealed class PanelElement : UIShortElement
{
    private protected override Component Fill(TemplateBuild build, TemplateNode node, UIItem item)
    {
        item.IsContainer = true;
        item.Panel = item.Object.AddComponent<Panel>();
        item.Panel.Depth = 1;
        return item.Panel;
    }
}
