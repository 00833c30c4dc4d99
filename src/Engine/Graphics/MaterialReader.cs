/*
 * Turns XML text into a Material in steps that depend on their order: the shading goes to the
 * constructor, then the attributes and the queue set the material's own fields, and last the child
 * elements set shader properties, over the constructor's defaults where they name the same ones.
 * The local function Value wraps each word in a TemplateValue, which converts it to the type
 * needed. An unknown attribute or element, or a property without name or value, throws.
 */
namespace Engine;

/// <summary>
/// Reads a material from XML: "material" with "shading", "blending", "queue" and "twoSided"; below it "float", "color",
/// "vector" and "texture", each with "name" and "value".
/// </summary>
public static class MaterialReader
{
    public static Material Read(string name, string text)
    {
        var root = TemplateNode.Parse(name, text);
        var build = new TemplateBuild();
        // The constructor picks default properties by the shading, so this is read before the
        // loop; without the attribute it is Lit.
        var material = new Material(name, root.Get("shading") is { } shading ? Value(root, "shading", shading).ToEnum<Shading>() : Shading.Lit);
        foreach (var (field, word) in root.Attributes)
        {
            var value = Value(root, field, word);
            switch (field)
            {
                // Already used above; the empty case keeps it from being rejected as unknown.
                case "shading": break;
                case "blending": material.Blending = value.ToEnum<Blending>(); break;
                case "queue": break;
                case "twoSided": material.IsTwoSided = value.ToBool(); break;
                default: throw root.Error($"a material has no {field}");
            }
        }
        // After the attributes: setting Blending also sets the queue.
        if (root.Get("queue") is { } queue)
            material.RenderQueue = Value(root, "queue", queue).ToInt();
        foreach (var node in root.Children)
        {
            var property = node.Get("name") ?? throw node.Error("the property's name is missing");
            var value = Value(node, property, node.Get("value") ?? throw node.Error("the property's value is missing"));
            switch (node.Element)
            {
                case "float": material.Properties.Set(property, value.ToFloat()); break;
                case "color": material.Properties.Set(property, value.ToColor()); break;
                case "vector": material.Properties.Set(property, value.ToVector4()); break;
                case "texture": material.Properties.Set(property, value.ToAsset<Texture>()); break;
                default: throw node.Error($"a material has no {node.Element}");
            }
        }
        return material;

        TemplateValue Value(TemplateNode node, string field, string word) => new(build, node, field, word);
    }
}
