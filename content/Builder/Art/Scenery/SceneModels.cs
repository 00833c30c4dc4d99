using System.Collections.Concurrent;

namespace Builder.Art.Scenery;

/// <summary>The models that pictures are built of, each read once.</summary>
/// <param name="read">from a model's name to its file</param>
sealed class SceneModels(Func<string, byte[]> read)
{
    readonly ConcurrentDictionary<string, Lazy<SceneModel>> _models = [];
    readonly ConcurrentDictionary<string, (string Model, string Node)[]> _carried = [];

    public SceneModels(string folder) : this(name => File.ReadAllBytes(Path.Combine(folder, name + ".glb")))
    {
    }

    public SceneModel Find(string name) => _models.GetOrAdd(name, _ => new(() => new(read(name)))).Value;

    /// <summary>What a figure usually carries, with the nodes that it hangs on.</summary>
    public (string Model, string Node)[] CarriedBy(string name) => _carried.GetOrAdd(name, _ => [.. Models.Recipes.Find(name).Make().Carries]);
}
