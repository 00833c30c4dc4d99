/*
 * Runs registered delegates as scenes, found by name regardless of case; adding a name again
 * replaces its delegate.
 */
namespace Engine;

/// <summary>Scenes that code builds, by name.</summary>
public sealed class BuiltInScenes : ISceneSource
{
    readonly Dictionary<string, Action<Scene>> _scenes = new(StringComparer.OrdinalIgnoreCase);

    public BuiltInScenes Add(string name, Action<Scene> build)
    {
        _scenes[name] = build;
        return this;
    }

    public bool Has(string name) => _scenes.ContainsKey(name);

    /// <summary>
    /// As an iterator, this runs nothing until the first MoveNext, which builds the whole scene at
    /// once, or throws if the name is unknown.
    /// </summary>
    public IEnumerable<float> Build(string name, Scene scene)
    {
        _scenes[name](scene);
        yield break;
    }
}
