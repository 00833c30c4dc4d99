/*
 * Instantiates the named template under the parent, then applies the element's attributes to the
 * new object, so that they override what the template set.
 */
namespace Engine;

/// <summary>"use": an instance of another template, placed like an object.</summary>
public sealed class UseElement : TemplateElement
{
    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var path = node.Get("template") ?? throw node.Error("the template's path is missing");
        var template = Assets.Load<Template>(path);
        if (template == null)
            throw node.Error($"there is no template {path}");
        var made = template.Instantiate(parent);
        foreach (var (name, text) in node.Attributes)
        {
            switch (name)
            {
                // Already used above; without this case it would reach the default and be refused
                // as unknown.
                case "template": break;
                case "name": made.Name = text; break;
                // Any text but "1" activates the object.
                case "off": made.SetActive(text != "1"); break;
                default:
                    if (!Place(made, node, name, new TemplateValue(build, node, name, text)))
                        throw node.Error($"an instance has no attribute {name}");
                    break;
            }
        }
        // Follows the loop so that the name attribute has been applied.
        build.RegisterName(made);
        return made;
    }
}
