namespace Engine;

/// <summary>"sprite": shows the atlas sprite that the attribute "sprite" names.</summary>
sealed class SpriteElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "sprite";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var sprite = AddWidget<Sprite>(item);
        sprite.SpriteName = node.Get("sprite") ?? "";
        return sprite;
    }
}
