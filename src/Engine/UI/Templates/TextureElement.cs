/*
 * Shows the texture asset at the path in the attribute "texture"; without that attribute it still
 * adds the widget but loads nothing.
 */
namespace Engine;

sealed class TextureElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "texture";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var widget = AddWidget<TextureWidget>(item);
        if (node.Get("texture") is { } path)
            widget.MainTexture = Assets.Load<Texture>(path);
        return widget;
    }
}
