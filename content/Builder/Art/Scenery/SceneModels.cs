using System.Collections.Concurrent;

namespace Builder.Art.Scenery;

/// <summary>The models that pictures are built of, each read once.</summary>
sealed class SceneModels(string folder)
{
    readonly ConcurrentDictionary<string, Lazy<SceneModel>> _models = [];
    readonly ConcurrentDictionary<string, (string Model, string Node)[]> _carried = [];

    public SceneModel Find(string name) => _models.GetOrAdd(name, _ => new(() => new(Path.Combine(folder, name + ".glb")))).Value;

    /// <summary>What a figure usually carries, with the nodes that it hangs on.</summary>
    public (string Model, string Node)[] CarriedBy(string name) => _carried.GetOrAdd(name, _ => [.. Models.Recipes.Find(name).Make().Carries]);
}
