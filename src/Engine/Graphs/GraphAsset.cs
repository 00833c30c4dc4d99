namespace Engine;

/// <summary>The text of a behaviour tree. Each owner creates its own graph from it.</summary>
public sealed class GraphAsset(string name, string text) : Asset
{
    public const string Extension = ".graph";

    readonly TemplateNode _root = TemplateNode.Parse(name, text);

    public override string Name { get; set; } = name;

    /// <exception cref="TemplateError">an unknown task, field or variable of the graph's own, or a duplicate id</exception>
    public Graph Instantiate(string graphName) => new GraphReader(graphName).Read(_root);
}
