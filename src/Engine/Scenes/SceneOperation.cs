using System.Diagnostics;

namespace Engine;

/// <summary>A scene that is being opened or closed.</summary>
public sealed class SceneOperation : IWaitable
{
    /// <summary>Seconds of each frame that building may take.</summary>
    const double Budget = 0.008;

    readonly Scene _scene;
    readonly bool _additive, _closes;
    readonly IEnumerator<float>? _steps;
    bool _built;

    /// <summary>Fraction from 0 to 1. At 0.9 the scene is built, but not open yet.</summary>
    public float Progress { get; private set; }
    public bool IsDone { get; private set; }
    public bool Failed { get; private set; }
    /// <summary>Whether the scene opens as soon as it is built. If false, <see cref="Progress"/> stops at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;
    public event Action<SceneOperation>? Completed;

    public Scene Scene => _scene;

    internal SceneOperation(string name, ISceneSource source, bool additive)
    {
        _scene = new Scene(name);
        _additive = additive;
        _steps = source.Build(name, _scene).GetEnumerator();
    }

    internal SceneOperation(Scene sceneToClose)
    {
        _scene = sceneToClose;
        _closes = true;
    }

    internal void Step()
    {
        if (IsDone)
            return;
        if (_closes)
            Scenes.Close(_scene);
        else
        {
            var isFinished = Build();
            if (!isFinished)
                return;
            if (!Failed)
                Scenes.OpenBuilt(_scene, _additive);
        }
        Progress = 1;
        IsDone = true;
        Completed?.Invoke(this);
    }

    /// <summary>Continues building for at most <see cref="Budget"/>. False until the scene may be opened, or building it has <see cref="Failed"/>.</summary>
    bool Build()
    {
        const float builtProgress = 0.9f;
        var began = Stopwatch.GetTimestamp();
        try
        {
            while (!_built)
            {
                _built = !_steps!.MoveNext();
                if (!_built)
                    Progress = builtProgress * Math.Clamp(_steps.Current, 0, 1);
                if (Clock.IsOverBudget(Budget, began))
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Error($"Scene {_scene.Name} cannot be built: {error}");
            Failed = true;
            return true;
        }
        if (!_built)
            return false;
        Progress = builtProgress;
        return AllowActivation;
    }
}
