/*
 * Pairs a member's text with the node and field it came from, so that a failed conversion can
 * report the line. Simple types are parsed from the text, objects and assets are looked up by it,
 * and structured types are read from the child element that Child finds. Lists accept both forms
 * and hand each item to a converter as a new TemplateValue. Conversions that fail here throw the
 * error built by Wrong.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Converts the text of a component's member in a template to the member's type.</summary>
public readonly struct TemplateValue(TemplateBuild build, TemplateNode node, string field, string text)
{
    public string ToText() => text;

    public bool ToBool() => text switch
    {
        "1" or "true" => true,
        "0" or "false" => false,
        _ => throw Wrong("1 or 0"),
    };

    /// <summary>
    /// Only a leading sign is allowed besides digits: "-5" passes, while " 5", "5.0" and "1,000"
    /// throw.
    /// </summary>
    public int ToInt() => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : throw Wrong("a whole number");
    public long ToLong() => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : throw Wrong("a whole number");
    public float ToFloat() => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw Wrong("a number");
    /// <summary>
    /// Upper and lower case must match the member's name. Enum.TryParse also takes a number as
    /// text.
    /// </summary>
    public T ToEnum<T>() where T : struct, Enum => Enum.TryParse<T>(text, out var value) ? value : throw Wrong("a " + typeof(T).Name);

    public Vector2 ToVector2()
    {
        Span<float> n = stackalloc float[2];
        ReadNumbers(n);
        return new Vector2(n);
    }

    public Vector3 ToVector3()
    {
        Span<float> n = stackalloc float[3];
        ReadNumbers(n);
        return new Vector3(n);
    }

    public Vector4 ToVector4()
    {
        Span<float> n = stackalloc float[4];
        ReadNumbers(n);
        return new Vector4(n);
    }

    public Rect ToRect()
    {
        var v = ToVector4();
        return new Rect(v.X, v.Y, v.Z, v.W);
    }

    /// <summary>Reads six numbers: the centre, then half of the size.</summary>
    public Bounds ToBounds()
    {
        Span<float> n = stackalloc float[6];
        ReadNumbers(n);
        // "1 2 3 4 5 6" gives the centre (1, 2, 3) and the half size (4, 5, 6); the first
        // constructor uses just the first three numbers.
        return new Bounds(new Vector3(n), new Vector3(n[3..]));
    }

    public Quaternion ToRotation() => Angles.ToRotation(ToVector3());
    public Color ToColor() => UISkin.TryColor(text, out var color) ? color : throw Wrong("a colour such as F0DDB0, or one of the theme");

    public SceneObject? ToObject()
    {
        if (text.Length == 0)
            return null;
        var found = build.ByName(text);
        return found != null ? found : throw Wrong("the #name of an object in this template");
    }

    public T? ToComponent<T>() where T : Component
    {
        var found = ToObject();
        // Empty text stays null, whereas an object that lacks the component is an error.
        if (found == null)
            return null;
        var component = found.GetComponent<T>();
        return component != null ? component : throw Wrong($"an object with a {typeof(T).Name}");
    }

    public T? ToAsset<T>() where T : Asset
    {
        if (text.Length == 0)
            return null;
        var asset = Assets.Load<T>(text);
        return asset != null ? asset : throw Wrong($"the path of a {typeof(T).Name}");
    }

    /// <summary>Reads a plain class, whose members are the attributes of a child element with this member's name.</summary>
    public T? ToData<T>() where T : class
    {
        // The member's text plays no part here; without a child element the result is null.
        var child = Child();
        return child is null ? null : (T)build.MakeData(typeof(T), child);
    }

    /// <summary>Reads words separated by commas, or one child element per item below an element with the member's name.</summary>
    public List<T> ToList<T>(Func<TemplateValue, T> convert)
    {
        // Stays empty, not null, if there is neither a child element nor text. A child element
        // takes precedence over the text.
        var list = new List<T>();
        var child = Child();
        if (child is not null)
        {
            // The empty field name makes Child return the item itself, so ToData and Element work
            // on items.
            foreach (var item in child.Children)
                list.Add(convert(new TemplateValue(build, item, "", item.Get("value") ?? "")));
        }
        else if (text.Length > 0)
        {
            // Items keep the node and field, so an error still names the member. "a, b" gives "a"
            // and "b".
            foreach (var item in text.Split(','))
                list.Add(convert(new TemplateValue(build, node, field, item.Trim())));
        }
        return list;
    }

    public T[] ToArray<T>(Func<TemplateValue, T> convert) => [.. ToList(convert)];

    /// <summary>Reads a value, or a "$" and the name of a variable.</summary>
    public Parameter<T> ToParameter<T>()
    {
        if (!text.StartsWith('$'))
            return new Parameter<T> { Value = VariableTypes.Read<T>(this) };
        var name = text[1..];
        if (name.Length == 0)
            throw Wrong("the name of a variable");
        var parameter = new Parameter<T> { Name = name };
        // "$speed" leaves only the name "speed" in the parameter; the build gets it together with
        // its node.
        build.Parameters.Add((parameter, node));
        return parameter;
    }

    public Blackboard ToBlackboard() => new Blackboard().Read(Element);

    /// <summary>The child element with the member's name, for types that read themselves.</summary>
    public TemplateNode Element => Child() ?? throw Wrong("an element");

    TemplateNode? Child()
    {
        // Returns the node itself for an item of a list, which has no field name.
        if (field.Length == 0)
            return node;
        foreach (var child in node.Children)
        {
            if (child.Element == field)
                return child;
        }
        return null;
    }

    void ReadNumbers(Span<float> into)
    {
        var count = 0;
        foreach (var range in text.AsSpan().Split(' '))
        {
            // Several spaces in a row yield empty pieces, which don't count as numbers.
            if (text.AsSpan()[range].IsEmpty)
                continue;
            // The count is tested first, because into[count] would be out of range for a surplus
            // number.
            if (count == into.Length || !float.TryParse(text.AsSpan()[range], NumberStyles.Float, CultureInfo.InvariantCulture, out into[count]))
                throw Wrong($"{into.Length} numbers");
            count++;
        }
        // A single number stands for all: "2" as a Vector3 gives (2, 2, 2). Empty text leaves the
        // count at 0 and throws.
        if (count == 1)
            into.Fill(into[0]);
        else if (count != into.Length)
            throw Wrong($"{into.Length} numbers");
    }

    /// <summary>
    /// Returns the error for the caller to throw. The argument completes the sentence, as in
    /// size="1 2" is not 3 numbers.
    /// </summary>
    internal TemplateError Wrong(string expected) => node.Error($"{field}=\"{text}\" is not {expected}");
}
