namespace Engine;

/// <summary>"ui", "obj", "row", "col": a rectangle that holds other elements; "sprite" names a background for them.</summary>
sealed class BoxElement(UIFlow flow, bool isWindow = false) : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "sprite";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        item.Flow = flow;
        // Rows and columns do not fill the height of their container, but are only as high as their content.
        item.FillsByDefault = flow == UIFlow.Free;
        if (node.Get("sprite") is not { } picture)
            return AddWidget<Widget>(item);
        var sprite = AddWidget<Sprite>(item);
        sprite.SpriteName = picture;
        // A window lets no touch through to objects behind it, unless it has touch="0".
        if (isWindow && node.Get("touch") != "0")
            item.Object.GetOrAdd<TouchArea>();
        return sprite;
    }
}
