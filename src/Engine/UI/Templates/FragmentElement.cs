namespace Engine;

/// <summary>
/// An element that stands for others, written once in XML: in its text "{title}" takes the attribute "title" of whoever uses it,
/// "{w|700}" a value of its own where that lacks one, and the element "slot" the children. An attribute that stays empty is left
/// out, and an element with if="{close}" too; unless="{close}" is the opposite, and times="{count}" repeats an element. Size, place
/// and key of the user go to the fragment's outermost element.
/// </summary>
public sealed class FragmentElement(TemplateNode content) : TemplateElement
{
    static readonly HashSet<string> Passed = ["name", "key", "off", "w", "h", "x", "y", "at", "fill", "grow", "fits", "depth", "alpha"];

    /// <summary>Adds the elements of a fragments file: each child of its root is one, named like itself, around one element.</summary>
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
        var filled = Copy(content, node)[0];
        foreach (var (name, value) in node.Attributes)
        {
            if (Passed.Contains(name))
                filled.Set(name, value);
        }
        return build.Make(filled, parent);
    }

    static List<TemplateNode> Copy(TemplateNode from, TemplateNode user)
    {
        if (from.Element == "slot")
            return user.Children;
        // Mistakes in what the user gave are reported at the user's line.
        var copy = new TemplateNode(user.Template, from.Element, user.Line);
        var times = 1;
        foreach (var (name, value) in from.Attributes)
        {
            var text = Replace(value, user);
            if (name is "if" or "unless")
            {
                var isKept = name == "if" ? text.Length > 0 : text.Length == 0;
                if (!isKept)
                    return [];
            }
            else if (name == "times")
                times = int.TryParse(text, out var count) ? count : throw user.Error($"\"{text}\" is no count");
            else if (text.Length > 0 || value.Length == 0)
                copy.Set(name, text);
        }
        foreach (var child in from.Children)
            copy.Children.AddRange(Copy(child, user));
        return [.. Enumerable.Repeat(copy, times)];
    }

    static string Replace(string text, TemplateNode user)
    {
        for (var open = text.IndexOf('{'); open >= 0; open = text.IndexOf('{', open))
        {
            var close = text.IndexOf('}', open);
            if (close < 0)
                return text;
            var inner = text[(open + 1)..close];
            var bar = inner.IndexOf('|');
            var name = bar < 0 ? inner : inner[..bar];
            var otherwise = bar < 0 ? "" : inner[(bar + 1)..];
            var value = user.Get(name) ?? otherwise;
            text = string.Concat(text.AsSpan(0, open), value, text.AsSpan(close + 1));
            open += value.Length;
        }
        return text;
    }
}
