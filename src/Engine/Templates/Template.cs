namespace Engine;

/// <summary>A tree of objects with components, written as XML, that can be instantiated any number of times.</summary>
public sealed class Template : Asset
{
    static readonly Dictionary<string, TemplateElement> Elements = new()
    {
        ["obj"] = new ObjectElement(),
        ["use"] = new UseElement(),
        ["model"] = new ModelElement(),
        ["ui"] = new BoxElement(UIFlow.Free, isWindow: true),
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

    /// <summary>The element "obj" inside a UI, where it has a size and a position.</summary>
    static readonly TemplateElement Box = new BoxElement(UIFlow.Free);

    /// <summary>Raised when an instance is complete.</summary>
    public static event Action<Template, SceneObject>? Made;

    /// <summary>
    /// The assets of <see cref="ReadParts"/>. The reference keeps them in memory while the template has no instance, so that the next one reads
    /// no files.
    /// </summary>
    object? _preloadedAssets;

    public override string Name { get; set; }
    public TemplateNode Root { get; }

    public Template(string name, string text) : this(name, TemplateNode.Parse(name, text)) { }

    public Template(string name, TemplateNode root)
    {
        Name = name;
        Root = root;
    }

    /// <summary>Returns the values of all attributes that contain a slash, which include the paths of all assets and templates.</summary>
    public HashSet<string> Paths()
    {
        var paths = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        Collect(Root);
        return paths;

        void Collect(TemplateNode node)
        {
            foreach (var (_, text) in node.Attributes)
            {
                if (text.Contains('/'))
                    paths.Add(text);
            }
            foreach (var child in node.Children)
                Collect(child);
        }
    }

    /// <summary>Loads the assets that the template refers to, and keeps them as long as the template.</summary>
    internal void ReadParts(Func<string, Asset?> load)
    {
        var parts = new Dictionary<string, Asset?>(StringComparer.OrdinalIgnoreCase);
        Read(this);
        _preloadedAssets = parts;

        void Read(Template from)
        {
            foreach (var path in from.Paths())
            {
                if (!parts.TryAdd(path, null))
                    continue;
                var part = load(path);
                parts[path] = part;
                if (part is Template template)
                    Read(template);
            }
        }
    }

    /// <summary>Adds a kind of element, such as those of the UI.</summary>
    public static void AddElement(string name, TemplateElement element) => Elements[name] = element;

    public static bool HasElement(string name) => Elements.ContainsKey(name);

    internal static TemplateElement ElementOf(TemplateNode node)
    {
        if (UILayoutNode.CurrentParent is not null && node.Element == "obj")
            return Box;
        return Elements.GetValueOrDefault(node.Element) ?? throw node.Error($"there is no element {node.Element}");
    }

    /// <summary>Creates an instance. Its components wake when the whole tree is complete and their members are set.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool active = true)
    {
        var holder = CreateHolder(parent == null ? Scenes.Active : parent.Scene, parent);
        try
        {
            var build = new TemplateBuild();
            var made = build.Make(Root, holder);
            build.SetMembers();
            if (!active)
                made.SetActive(false);
            made.Transform.SetParent(parent == null ? null : parent.Transform, keepWorld: false);
            Made?.Invoke(this, made);
            return made;
        }
        finally
        {
            EngineObject.DestroyNow(holder);
        }
    }

    /// <summary>Creates the children of the root element as top-level objects of a scene that is loading. Yields the progress, 0 to 1.</summary>
    public IEnumerable<float> Build(Scene scene)
    {
        var holder = CreateHolder(scene, parent: null);
        var build = new TemplateBuild();
        for (var i = 0; i < Root.Children.Count; i++)
        {
            build.Make(Root.Children[i], holder);
            yield return (i + 1f) / Root.Children.Count;
        }
        build.SetMembers();
        while (holder.Transform.ChildCount > 0)
            holder.Transform.Children[0].SetParent(null, keepWorld: false);
        EngineObject.DestroyNow(holder);
    }

    /// <summary>Creates an inactive parent for objects that are being built, so that their components do not wake yet.</summary>
    static SceneObject CreateHolder(Scene scene, SceneObject? parent) =>
        new("template", scene, active: false) { Layer = parent == null ? 0 : parent.Layer };
}
