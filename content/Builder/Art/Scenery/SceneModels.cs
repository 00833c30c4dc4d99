using System.Collections.Concurrent;

namespace Builder.Art.Scenery;

/// <summary>Loads the models for pictures, each once.</summary>
/// <param name="read">Returns the file of a model by its name.</param>
sealed class SceneModels(Func<string, byte[]> read)
{
    readonly ConcurrentDictionary<string, Lazy<SceneModel>> _models = [];
    readonly ConcurrentDictionary<string, (string Model, string Node)[]> _carried = [];

    public SceneModels(string folder) : this(name => File.ReadAllBytes(Path.Combine(folder, name + ".glb")))
    {
    }

    public SceneModel Find(string name) => _models.GetOrAdd(name, _ => new(() => new(read(name)))).Value;

    /// <summary>Returns the models that a figure usually carries, with the nodes that they are attached to.</summary>
    public (string Model, string Node)[] CarriedBy(string name) => _carried.GetOrAdd(name, _ => [.. Models.Recipes.Find(name).Make().Carries]);
}
