namespace Engine;

/// <summary>The text of a behaviour tree, of which every owner makes a copy.</summary>
public sealed class GraphAsset(string name, string text) : Asset
{
    public const string Extension = ".graph";

    readonly TemplateNode _root = TemplateNode.Parse(name, text);

    public override string Name { get; set; } = name;

    /// <exception cref="TemplateError">an unknown task, field or variable of the graph's own, or an id that stands twice</exception>
    public Graph Instantiate(string graphName) => new GraphReader(graphName).Read(_root);
}
