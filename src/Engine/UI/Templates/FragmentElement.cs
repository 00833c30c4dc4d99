namespace Engine;

/// <summary>
/// An element that is made of others, written once in XML. In its attributes "{title}" is replaced by the attribute "title" of the
/// element that uses the fragment, and "{w|700}" by 700 if that has no "w". The element "slot" is replaced by that element's children.
/// An attribute whose text becomes empty is left out. if="{close}" leaves an element out if the text is empty, unless="{close}" if
/// it is not, and times="{count}" repeats an element. The fragment's outermost element gets its size, position and key from the element that uses the fragment.
/// </summary>
public sealed class FragmentElement(TemplateNode content) : TemplateElement
{
    static readonly HashSet<string> Passed = ["name", "key", "off", "w", "h", "x", "y", "at", "fill", "grow", "fits", "depth", "alpha"];

    /// <summary>Adds the fragments of a file: each child of its root is a fragment, named like the new element, and holds one element.</summary>
    public static void AddAll(string file, string xml)
    {
        foreach (var fragment in TemplateNode.Parse(file, xml).Children)
        {
            if (fragment.Children.Count != 1)
                throw fragment.Error("a fragment holds one element");
            Template.AddElement(fragment.Element, new FragmentElement(fragment.Children[0]));
        }
    }

    public static void AddFolder(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.xml"))
            AddAll(Path.GetFileName(file), File.ReadAllText(file));
    }

    public override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        // A fragment has one outermost element, which gets the size, position and key of the node that uses the fragment.
        var filled = Copy(content, node)[0];
        foreach (var (name, value) in node.Attributes)
        {
            if (Passed.Contains(name))
                filled.Set(name, value);
        }
        return build.Make(filled, parent);
    }

    static List<TemplateNode> Copy(TemplateNode from, TemplateNode usage)
    {
        if (from.Element == "slot")
            return usage.Children;
        // Errors are reported at the line that uses the fragment.
        var copy = new TemplateNode(usage.Template, from.Element, usage.Line);
        var times = 1;
        foreach (var (name, value) in from.Attributes)
        {
            var text = Replace(value, usage);
            if (name is "if" or "unless")
            {
                var isKept = name == "if" ? text.Length > 0 : text.Length == 0;
                if (!isKept)
                    return [];
            }
            else if (name == "times")
                times = int.TryParse(text, out var count) ? count : throw usage.Error($"\"{text}\" is no count");
            // Leaves out an attribute whose placeholders have no text.
            else if (text.Length > 0 || value.Length == 0)
                copy.Set(name, text);
        }
        foreach (var child in from.Children)
            copy.Children.AddRange(Copy(child, usage));
        // Repeated elements can share one node, because only the outermost is changed later.
        return [.. Enumerable.Repeat(copy, times)];
    }

    /// <summary>Replaces {name} and {name|default} by the attributes of the node that uses the fragment.</summary>
    static string Replace(string text, TemplateNode usage)
    {
        var open = text.IndexOf('{');
        while (open >= 0)
        {
            var close = text.IndexOf('}', open);
            if (close < 0)
                return text;
            var inner = text[(open + 1)..close];
            var bar = inner.IndexOf('|');
            var name = bar < 0 ? inner : inner[..bar];
            var otherwise = bar < 0 ? "" : inner[(bar + 1)..];
            var value = usage.Get(name) ?? otherwise;
            text = string.Concat(text.AsSpan(0, open), value, text.AsSpan(close + 1));
            open = text.IndexOf('{', open + value.Length);
        }
        return text;
    }
}
