using System.Numerics;
using Engine;

namespace Showcase;

/// <summary>Shows every widget kind in its states, to check changes of the theme. Page Up and Page Down change the page, Tab the language.</summary>
public static class GalleryScene
{
    public const string Name = "Gallery";

    public static void Build(Scene scene)
    {
        var root = new SceneObject("UIRoot", scene);
        root.AddComponent<UIRoot>();
        new SceneObject("UICamera", root).AddComponent<UICamera>();
        var background = new SceneObject("Background", root).AddComponent<Sprite>();
        background.Color = new Color(0.17f, 0.16f, 0.15f);
        background.AnchorTo(root);
        var layer = new SceneObject("WindowPanel", root).AddComponent<Panel>();
        layer.Depth = 2000;
        layer.Transform.LocalPosition = new Vector3(0, 0, 100);
        layer.Object.AddComponent<Gallery>();
    }
}
