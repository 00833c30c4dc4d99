/*
 * Maps names and types to a factory and to delegates that set members or call operations by name.
 * Register fills both tables; TemplateBuild then finds an entry, calls Create and passes
 * attributes and child elements to Set, where false becomes an error.
 */
namespace Engine;

/// <summary>A class that templates can create by name. The registrations are generated at build time.</summary>
public sealed class TemplateClass
{
    public delegate bool Setter(object target, string field, TemplateValue value);
    public delegate bool Caller(object target, string operation);

    static readonly Dictionary<string, TemplateClass> ByNames = [];
    static readonly Dictionary<Type, TemplateClass> ByTypes = [];

    readonly Setter _set;
    readonly Caller? _call;

    public static IReadOnlyCollection<TemplateClass> All => ByTypes.Values;

    public string Name { get; }
    public Type Type { get; }
    public Func<object> Create { get; }

    TemplateClass(string name, Type type, Func<object> create, Setter set, Caller? call)
    {
        Name = name;
        Type = type;
        Create = create;
        _set = set;
        _call = call;
    }

    /// <summary>
    /// A repeated key replaces the entry in its own table only: registering "a" for X and then for
    /// Y leaves X in ByTypes and All.
    /// </summary>
    public static void Register(string name, Type type, Func<object> create, Setter set, Caller? call)
    {
        var entry = new TemplateClass(name, type, create, set, call);
        ByNames[name] = entry;
        ByTypes[type] = entry;
    }

    public static TemplateClass? Find(string name) => ByNames.GetValueOrDefault(name);
    public static TemplateClass? Find(Type type) => ByTypes.GetValueOrDefault(type);

    public bool Set(object target, string field, TemplateValue value) => _set(target, field, value);
    /// <summary>
    /// Also false if the class was registered without a caller.
    /// </summary>
    public bool Call(object target, string operation) => _call is not null && _call(target, operation);
}
