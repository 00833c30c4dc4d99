using Dowlit;
using Engine;
using VYRClient.EffectSystem;

namespace VYRClient;

/// <summary>Lists and starts the developers' tools.</summary>
public static class DevTools
{
    public static IReadOnlyList<Tool> All => field ??= ListTools();

    public static BuiltInScenes Scenes => field ??= ListScenes();

    /// <summary>Whether the game calls <see cref="Start"/> each time it has loaded its tables.</summary>
    public static bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                LoadingManager.DataLoaded += Start;
            else
                LoadingManager.DataLoaded -= Start;
        }
    }

    /// <summary>The tool that opens in place of the login.</summary>
    public static Tool? Chosen
    {
        get;
        set
        {
            field = value;
            SceneLoader.LoginReplacement = value?.SceneName;
        }
    }

    public static Tool? Find(string? name) => All.FirstOrDefault(tool => tool.Name == name);

    /// <summary>Turns on the log viewer, the debug shapes and the developers' keys.</summary>
    public static void Start()
    {
        if (Engine.Scenes.Find<DevKeys>() != null)
            return;
        GameLog.SetActiveLog(true);
        DebugShapes.IsOn = true;
        DontDestroyOnLoadManager.DontDestroyOnLoad(new SceneObject(nameof(DevKeys)).AddComponent<DevKeys>().Object);
        StartKit();
    }

    /// <summary>Closes the current tool's UI and effects, and loads another tool's scene.</summary>
    public static void Open(string sceneName)
    {
        EffectManager.DeleteEffectAll(removeSound: true);
        UIManager.Instance.DeleteUIAll();
        Clock.Scale = 1;
        Engine.Scenes.LoadAsync(sceneName, additive: false);
    }

    static void StartKit()
    {
        // Keeps the toolkit when the scene changes, but not when the game restarts.
        DontDestroyOnLoadManager.DontDestroyOnLoad(DowlitMain.instance.viewer.Object);
        Debug.Reset();
        DowlitMain.instance.SendLogToSlackAction = SlackHelper.SendAllLogToSlack;
        // Tools get no commands, because most commands need a zone of the game.
        if (Chosen is not null)
            return;
        var commands = new DevCommands();
        foreach (var name in DevCommands.Names)
            Debug.AddCommand(name, commands);
    }

    static Tool[] ListTools() =>
    [
        new("effects", "models with their animations, skills, equipment and effects", EffectViewerScene.Build),
        new("spawn", "many animated characters at once", RigScenes.Spawn),
        new("walk", "a figure that walks by keys or stick, with an orbit camera", RigScenes.Walk),
        new("fly", "a free mover with a mouse camera", RigScenes.Fly),
        new("baker", "merges meshes in three ways", SampleScenes.Baker),
        new("crowd", "250 walkers avoid each other", SampleScenes.Crowd),
        new("triangles", "a field triangulated around an outline", SampleScenes.Triangles),
        new("score", "how the stick's direction scores targets", SampleScenes.Score),
        new("json", "reads a file of character values", SampleScenes.Json),
        new("motion", "a circling ball, a mover and a light that follows the pointer", SampleScenes.Motion),
        new("platform", "the account platform and the plug-ins", PlatformScenes.Show) { SceneName = PlatformScenes.MainName },
        new("model", "one model's attacks, skills and reactions", ModelViewerScene.Build),
        new("quadtree", "boxes in a quadtree", QuadTreePanel.Build),
        new("sample", "tries the log viewer, its watches, commands and inspector", ExampleScenes.Logs),
        new("shooter", "a small game to be watched and commanded", ExampleScenes.Game) { SceneName = ExampleScenes.GameName },
    ];

    static BuiltInScenes ListScenes()
    {
        var scenes = new BuiltInScenes();
        foreach (var (name, build) in All.Select(static tool => (tool.SceneName, tool.Build)).Concat(PlatformScenes.Others))
        {
            scenes.Add(name, scene =>
            {
                new SceneObject(nameof(ToolScene), scene).AddComponent<ToolScene>();
                build(scene);
            });
        }
        return scenes;
    }
}
