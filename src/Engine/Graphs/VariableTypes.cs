namespace Engine;

/// <summary>The types of variables and parameters, by the element that declares a variable of the type.</summary>
public static class VariableTypes
{
    static readonly Dictionary<string, Func<string, TemplateValue?, Variable>> ByElement = [];
    static readonly Dictionary<Type, Delegate> Readers = [];

    static VariableTypes()
    {
        Add("bool", static value => value.ToBool());
        Add("int", static value => value.ToInt());
        Add("float", static value => value.ToFloat());
        Add("text", static value => value.ToText());
        Add("vector2", static value => value.ToVector2());
        Add("vector3", static value => value.ToVector3());
        Add("vector4", static value => value.ToVector4());
        Add("rotation", static value => value.ToRotation());
        Add("rect", static value => value.ToRect());
        Add("color", static value => value.ToColor());
        Add<SceneObject>("object");
        Add<List<SceneObject>>("objects");
        Add<Camera>("camera");
        Readers[typeof(object)] = static object (TemplateValue value) => value.ToText();
    }

    /// <param name="read">null for a type whose values only the running game can supply</param>
    public static void Add<T>(string element, Func<TemplateValue, T>? read = null)
    {
        ByElement[element] = static (name, value) => new Variable<T>(name, value is { } given ? Read<T>(given) : default);
        if (read is not null)
            Readers[typeof(T)] = read;
    }

    internal static T Read<T>(TemplateValue value)
    {
        if (Readers.TryGetValue(typeof(T), out var read))
            return ((Func<TemplateValue, T>)read)(value);
        if (typeof(T).IsEnum && Enum.TryParse(typeof(T), value.ToText(), out var member))
            return (T)member;
        throw value.Wrong($"a {typeof(T).Name} or the $name of such a variable");
    }

    internal static Variable Declare(TemplateNode node)
    {
        var make = ByElement.GetValueOrDefault(node.Element) ?? throw node.Error($"there is no type {node.Element}");
        var name = node.Get("name") ?? throw node.Error("a variable needs a name");
        // A variable with nothing but a name starts with the default of its type.
        var isBare = node.Attributes.Count == 1 && node.Children.Count == 0;
        if (isBare)
            return make(name, null);
        // Some types read several attributes of their own in place of "value".
        return make(name, new TemplateValue(new TemplateBuild(), node, field: "", node.Get("value") ?? ""));
    }
}
