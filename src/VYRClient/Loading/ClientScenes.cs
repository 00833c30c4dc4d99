using Engine;

namespace VYRClient;

/// <summary>Scenes that open without an asset bundle, because they are built into the program.</summary>
public static class ClientScenes
{
    /// <summary>The depth of the panel that covers the screen, above the game's own UI.</summary>
    const int CoverDepth = 9000;

    public static BuiltInScenes All { get; } = new BuiltInScenes()
        .Add(CIManager.SceneName, static scene => BuildCover(scene, "scenes/Logo"))
        .Add(SceneLoader.cstrLoadingSceneName, BuildLoading)
        .Add(RestartingScene.SceneName, RestartingScene.Build);

    static void BuildLoading(Scene scene)
    {
        var panel = BuildCover(scene, "scenes/Loading");
        panel.GetInChildren<LoadingManager>(inactiveToo: true)!.loadingPanel = panel;
    }

    /// <summary>Builds a full-screen UI from a template, for use before or above the game's own UI.</summary>
    static Panel BuildCover(Scene scene, string path)
    {
        var template = Engine.Assets.Load<Template>(path);
        if (template == null)
            throw new FileNotFoundException($"The built-in template {path} is missing");
        var root = new SceneObject("UIRoot", scene);
        root.AddComponent<UIRoot>();
        new SceneObject("UICamera", root).AddComponent<UICamera>();
        var panel = new SceneObject("CoverPanel", root) { Layer = VYRExtensions.idxLayerUI }.AddComponent<Panel>();
        panel.SortingLayer = "UI";
        panel.StartQueue = CoverDepth;
        panel.Depth = CoverDepth;
        template.Instantiate(panel.Object).GetComponent<Widget>()!.AnchorTo(panel.Object);
        return panel;
    }
}
