using Engine;

namespace Showcase;

/// <summary>Shows the <see cref="PopupSamples"/> in front of the <see cref="DemoScene"/>. Page Up and Page Down change the popup, Tab the language.</summary>
public static class PopupScene
{
    public const string Name = "Popups";

    public static void Build(Scene scene)
    {
        DemoScene.Build(scene);
        foreach (var greeting in scene.Roots.Where(root => root.Name == "Greeting").ToArray())
            EngineObject.DestroyNow(greeting);
        if (LooseContent.Find() is { } content)
            LooseContent.Use(content);
        new SceneObject("Samples", scene).AddComponent<PopupSamples>();
    }
}
