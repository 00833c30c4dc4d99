namespace Engine;

/// <summary>A tree of objects with components that can be made any number of times, written as XML.</summary>
public sealed class Template : Asset
{
    static readonly Dictionary<string, TemplateElement> Elements = new()
    {
        ["obj"] = new ObjectElement(),
        ["use"] = new UseElement(),
        ["model"] = new ModelElement(),
        ["ui"] = new BoxElement(UIFlow.Free, true),
        ["row"] = new BoxElement(UIFlow.Row),
        ["col"] = new BoxElement(UIFlow.Column),
        ["panel"] = new PanelElement(),
        ["sprite"] = new SpriteElement(),
        ["texture"] = new TextureElement(),
        ["label"] = new LabelElement(),
        ["btn"] = new ButtonElement(),
        ["toggle"] = new ToggleElement(),
        ["input"] = new InputElement(),
        ["progress"] = new BarElement("progress"),
        ["slider"] = new BarElement("slider"),
        ["scrollbar"] = new BarElement("scrollbar"),
        ["scroll"] = new ScrollElement(),
        ["grid"] = new GridElement(),
        ["table"] = new TableElement(),
    };

    /// <summary>What "obj" stands for inside an interface: there it has a size and a place.</summary>
    static readonly TemplateElement Box = new BoxElement(UIFlow.Free);

    /// <summary>An instance stands.</summary>
    public static event Action<Template, SceneObject>? Made;

    public override string Name { get; set; }
    public TemplateNode Root { get; }

    public Template(string name, string text) : this(name, TemplateNode.Parse(name, text)) { }

    public Template(string name, TemplateNode root)
    {
        Name = name;
        Root = root;
    }

    /// <summary>Adds a kind of element, such as those of the user interface.</summary>
    public static void AddElement(string name, TemplateElement element) => Elements[name] = element;

    internal static TemplateElement ElementOf(TemplateNode node) =>
        UIItem.Current is not null && node.Element == "obj" ? Box : Elements.GetValueOrDefault(node.Element) ?? throw node.Error($"there is no element {node.Element}");

    /// <summary>Makes an instance. Its components wake when the whole tree stands, with their members set.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool active = true)
    {
        var nursery = Nursery(parent == null ? Scenes.Active : parent.Scene, parent);
        try
        {
            var build = new TemplateBuild();
            var made = build.Make(Root, nursery);
            build.SetMembers();
            if (!active) made.SetActive(false);
            made.Transform.SetParent(parent == null ? null : parent.Transform, false);
            Made?.Invoke(this, made);
            return made;
        }
        finally
        {
            EngineObject.DestroyNow(nursery);
        }
    }

    /// <summary>Makes the children of the root element the top objects of a scene that is being built.</summary>
    public IEnumerable<float> Build(Scene scene)
    {
        var nursery = Nursery(scene, null);
        var build = new TemplateBuild();
        for (var i = 0; i < Root.Children.Count; i++)
        {
            build.Make(Root.Children[i], nursery);
            yield return (i + 1f) / Root.Children.Count;
        }
        build.SetMembers();
        while (nursery.Transform.ChildCount > 0) nursery.Transform.Children[0].SetParent(null, false);
        EngineObject.DestroyNow(nursery);
    }

    /// <summary>An inactive place in which nothing wakes.</summary>
    static SceneObject Nursery(Scene scene, SceneObject? parent) =>
        new("nursery", scene, false) { Layer = parent == null ? 0 : parent.Layer };
}
