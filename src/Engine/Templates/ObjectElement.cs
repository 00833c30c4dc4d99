/*
 * Turns a node into a scene object in a fixed order: name, attributes, layer, then components and
 * children as written. Component members are only queued in the build, so they may refer to
 * objects made later.
 */
namespace Engine;

/// <summary>"obj": a scene object with placement, components ("comp"), children and instances of other templates ("use").</summary>
public sealed class ObjectElement : TemplateElement
{
    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var made = new SceneObject(node.Get("name") ?? node.Element, parent, node.Get("off") != "1");
        build.RegisterName(made);
        foreach (var (name, text) in node.Attributes)
        {
            if (name is "name" or "off")
                continue;
            if (!Place(made, node, name, new TemplateValue(build, node, name, text)))
                throw node.Error($"an object has no attribute {name}");
        }
        // Must precede the children: a nested object without its own layer copies this one, so a
        // layer set at the top passes down.
        if (node.Get("layer") is null && parent != null)
            made.Layer = parent.Layer;
        foreach (var child in node.Children)
        {
            if (child.Element == "comp")
                build.AddComponent(made, child.Get("class") ?? throw child.Error("a component needs its class"), child);
            else
                build.Make(child, made);
        }
        return made;
    }
}
