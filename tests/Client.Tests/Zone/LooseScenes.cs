/*
 * Supplies scenes to the engine by parsing XML files found in two content folders. A lookup by
 * name decides whether a scene exists, and building it fills the given scene from a parsed
 * template. The file index and the templates are static, so all instances share them.
 */
using Engine;

namespace ClientTests;

/// <summary>Builds the real scenes from loose content files. Without its scenery a zone is only its ground, which is much quicker to build.</summary>
public sealed class LooseScenes(Func<bool> hasScenery) : ISceneSource
{
    static readonly string[] SceneryParts = ["Scenery", "Cover", "Water", "StreamingInfo", "ShowBox", "SightRange"];

    /// <summary>
    /// DistinctBy keeps the first file of a name, so "scenes" wins over the map folder; a repeated
    /// name would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, string> Paths = new[] { "scenes", "../artifacts/content/map" }
        .SelectMany(folder => Directory.GetFiles(Path.Combine(LooseContent.Find()!, folder), "*.xml", SearchOption.AllDirectories))
        .DistinctBy(Path.GetFileNameWithoutExtension)
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file));

    /// <summary>
    /// The flag is part of the key, so a template stripped of scenery is not reused when scenery is
    /// wanted.
    /// </summary>
    static readonly Dictionary<(string, bool), Template> Read = [];

    public bool Has(string name) => Paths.ContainsKey(name);

    public IEnumerable<float> Build(string name, Scene scene)
    {
        var isWhole = hasScenery();
        if (!Read.TryGetValue((name, isWhole), out var template))
        {
            var root = TemplateNode.Parse(name, File.ReadAllText(Paths[name]));
            // Removes only direct children of the root, and only before the template is created
            // and stored.
            root.Children.RemoveAll(node => !isWhole && SceneryParts.Contains(node.Get("name")));
            template = Read[(name, isWhole)] = new Template(name, root);
        }
        // Runs the whole build in one go and yields no progress. As an iterator, the method does
        // nothing until its caller enumerates it.
        foreach (var _ in template.Build(scene)) { }
        yield break;
    }
}
