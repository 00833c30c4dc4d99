using Engine;

namespace Showcase;

/// <summary>Every popup of the game, shown by the game's own manager over the meadow. Page up and down lead through them, Tab changes the language.</summary>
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
