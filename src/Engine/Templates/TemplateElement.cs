namespace Engine;

/// <summary>Makes the scene object that a kind of element stands for, with everything below it.</summary>
public abstract class TemplateElement
{
    public abstract SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent);

    /// <summary>Reads what all kinds of objects have in common; false for any other attribute.</summary>
    protected static bool Place(SceneObject made, TemplateNode node, string name, TemplateValue value)
    {
        switch (name)
        {
            case "pos": made.Transform.LocalPosition = value.ToVector3(); return true;
            case "angles": made.Transform.LocalAngles = value.ToVector3(); return true;
            case "scale": made.Transform.LocalScale = value.ToVector3(); return true;
            case "tag": made.Tag = value.ToText(); return true;
            case "layer":
                var layer = Layers.ByName(value.ToText());
                made.Layer = layer >= 0 ? layer : throw node.Error($"there is no layer {value.ToText()}");
                return true;
            default: return false;
        }
    }
}

/// <summary>"obj": a scene object with placement, components ("comp"), children and instances of other templates ("use").</summary>
public sealed class ObjectElement : TemplateElement
{
    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var made = new SceneObject(node.Get("name") ?? node.Element, parent, node.Get("off") != "1");
        build.Name(made);
        foreach (var (name, text) in node.Attributes)
        {
            if (name is "name" or "off" || Place(made, node, name, new TemplateValue(build, node, name, text))) continue;
            throw node.Error($"an object has no attribute {name}");
        }
        if (node.Get("layer") is null && parent != null) made.Layer = parent.Layer;
        foreach (var child in node.Children)
        {
            if (child.Element == "comp") build.AddComponent(made, child.Get("class") ?? throw child.Error("a component needs its class"), child);
            else build.Make(child, made);
        }
        return made;
    }
}

/// <summary>"use": an instance of another template, placed like an object.</summary>
public sealed class UseElement : TemplateElement
{
    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var path = node.Get("template") ?? throw node.Error("the template's path is missing");
        var template = Assets.Load<Template>(path);
        if (template == null) throw node.Error($"there is no template {path}");
        var made = template.Instantiate(parent);
        foreach (var (name, text) in node.Attributes)
        {
            switch (name)
            {
                case "template": break;
                case "name": made.Name = text; break;
                case "off": made.SetActive(text != "1"); break;
                default:
                    if (Place(made, node, name, new TemplateValue(build, node, name, text))) break;
                    throw node.Error($"an instance has no attribute {name}");
            }
        }
        build.Name(made);
        return made;
    }
}
