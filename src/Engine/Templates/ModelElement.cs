namespace Engine;

/// <summary>
/// "model": an object with the nodes of a model file ("file") below it. With "controller" it has an animator, which plays the
/// file's own clips, or those of another file with the same bones ("clips"). It takes components and children like any object; the
/// children of an element "at" are attached to the model's node that it names.
/// </summary>
public sealed class ModelElement : TemplateElement
{
    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var path = node.Get("file") ?? throw node.Error("the model's file is missing");
        var model = Load(node, path);
        var made = new SceneObject(node.Get("name") ?? model.Name, parent, node.Get("off") != "1") { Layer = parent == null ? 0 : parent.Layer };
        build.RegisterName(made);
        foreach (var (name, text) in node.Attributes)
        {
            if (name is "name" or "off" or "file" or "controller" or "clips")
                continue;
            if (!Place(made, node, name, new TemplateValue(build, node, name, text)))
                throw node.Error($"a model has no attribute {name}");
        }
        model.AddTo(made);
        RegisterNames(build, made);
        if (node.Get("controller") is { } controller)
        {
            var clips = node.Get("clips");
            Animate(made, clips is null ? model : Load(node, clips), controller, node);
        }
        foreach (var child in node.Children)
        {
            if (child.Element == "comp")
                build.AddComponent(made, child.Get("class") ?? throw child.Error("a component needs its class"), child);
            else if (child.Element == "at")
                AddToNode(build, child, made);
            else
                build.Make(child, made);
        }
        return made;
    }

    static Model Load(TemplateNode node, string path)
    {
        var model = Assets.Load<Model>(path);
        return model != null ? model : throw node.Error($"there is no model {path}");
    }

    static void AddToNode(TemplateBuild build, TemplateNode node, SceneObject model)
    {
        var name = node.Get("node") ?? throw node.Error("the node's name is missing");
        var found = model.FindDeep(name);
        if (found == null)
            throw node.Error($"the model has no node {name}");
        foreach (var child in node.Children)
            build.Make(child, found);
    }

    static void RegisterNames(TemplateBuild build, SceneObject at)
    {
        foreach (var child in at.Transform.Children)
        {
            build.RegisterName(child.Object);
            RegisterNames(build, child.Object);
        }
    }

    static void Animate(SceneObject made, Model model, string path, TemplateNode node)
    {
        var template = Assets.Load<Template>(path);
        if (template == null)
            throw node.Error($"there is no controller {path}");
        var animator = made.AddComponent<Animator>();
        animator.Model = model;
        animator.Controller = model.ControllerOf(template);
    }
}
