namespace Engine;

/// <summary>
/// Builds one instance of a template. Objects and components are created first and members set afterwards, so that a member may
/// refer to an object further down.
/// </summary>
public sealed class TemplateBuild
{
    readonly Dictionary<string, SceneObject> _names = [];
    readonly List<(object Target, TemplateNode Node)> _unset = [];

    /// <summary>The task parameters, at any depth, that refer to a variable by its name.</summary>
    internal List<(Parameter, TemplateNode)> Parameters => field ??= [];

    /// <summary>Registers an object by its name for references in the same template. The first object of a name counts.</summary>
    public void RegisterName(SceneObject sceneObject) => _names.TryAdd(sceneObject.Name, sceneObject);

    public SceneObject? ByName(string reference) =>
        reference.StartsWith('#') ? _names.GetValueOrDefault(reference[1..]) : null;

    public SceneObject Make(TemplateNode node, SceneObject? parent) => Template.ElementOf(node).Make(this, node, parent);

    /// <summary>Adds the component that an element describes; its members are set when the whole tree is complete.</summary>
    public Component AddComponent(SceneObject to, string className, TemplateNode node)
    {
        var known = TemplateClass.Find(className) ?? throw node.Error($"there is no component {className}");
        if (known.Create() is not Component component)
            throw node.Error($"{className} is no component");
        to.AddComponent(component);
        _unset.Add((component, node));
        return component;
    }

    public object MakeData(Type type, TemplateNode node)
    {
        var known = TemplateClass.Find(type) ?? throw node.Error($"{type.Name} cannot be written in a template");
        var data = known.Create();
        SetMembers(known, data, node);
        return data;
    }

    /// <summary>Sets members of a component when the whole tree is complete.</summary>
    internal void SetLater(Component component, TemplateNode node) => _unset.Add((component, node));

    internal void SetMembers()
    {
        // Setting a member never adds a component to this build, so the list does not grow here.
        foreach (var (target, node) in _unset)
            SetMembers(TemplateClass.Find(target.GetType())!, target, node);
    }

    void SetMembers(TemplateClass known, object target, TemplateNode node)
    {
        foreach (var (field, text) in node.Attributes)
        {
            if (field == "class")
                continue;
            if (!known.Set(target, field, new TemplateValue(this, node, field, text)))
                throw node.Error($"{known.Name} has no member {field}");
        }
        foreach (var child in node.Children)
        {
            // The member's value is the child itself, which TemplateValue finds in the node by its name.
            if (!known.Set(target, child.Element, new TemplateValue(this, node, child.Element, "")))
                throw child.Error($"{known.Name} has no member {child.Element}");
        }
    }
}
