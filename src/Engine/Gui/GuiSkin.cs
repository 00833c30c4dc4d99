/*
 * Builds named styles from XML and serves them to controls that were given none. Parse walks the
 * style elements in document order, starts each from a new GuiStyle or a copy of an earlier one,
 * then applies its attributes. Unknown attributes and unreadable values throw instead of being
 * skipped. Gui.Run selects the default skin again before each component's pass.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>Styles by name. A control without a style of its own takes "Label", "Box", "Button" or "TextField".</summary>
public sealed class GuiSkin
{
    readonly Dictionary<string, GuiStyle> _styles = [];

    public static GuiSkin Default { get; } = Parse("""
        <skin>
          <style name="Label" align="MiddleLeft" padding="2" margin="2" text="F2EBDC"/>
          <style name="Box" like="Label" align="UpperCenter" padding="4" background="14110EDC" edge="6B5A36"/>
          <style name="Button" like="Box" align="MiddleCenter" padding="8 3 8 3" background="332B21E6" text="F0DEB0"/>
          <style name="TextField" like="Box" align="MiddleLeft" background="080706" rich="false"/>
        </skin>
        """);

    /// <summary>
    /// Returns the stored style itself, not a copy, so changing it affects every control that draws
    /// with it.
    /// </summary>
    public GuiStyle this[string name] => _styles.TryGetValue(name, out var style) ? style : throw new KeyNotFoundException($"The skin has no style \"{name}\"");

    /// <summary>Reads style elements; "like" names an earlier style to start from. Padding and margin are one number, or left, top, right and bottom.</summary>
    public static GuiSkin Parse(string xml)
    {
        var skin = new GuiSkin();
        foreach (var element in XElement.Parse(xml).Elements("style"))
        {
            // Copies, because the attributes below would otherwise change the base style too.
            // "Box" thus keeps the margin of 2 from "Label" but replaces its padding of 2 with 4.
            var style = element.Attribute("like") is { } like ? skin[like.Value].Copy() : new GuiStyle();
            foreach (var attribute in element.Attributes())
            {
                switch (attribute.Name.LocalName)
                {
                    // Add throws if the name is already taken.
                    case "name": skin._styles.Add(attribute.Value, style); break;
                    // Already applied above; without this case, default would reject it.
                    case "like": break;
                    case "align": style.Alignment = Enum.Parse<GuiAlign>(attribute.Value); break;
                    case "size": style.FontSize = (float)attribute; break;
                    case "bold": style.IsBold = (bool)attribute; break;
                    case "wrap": style.Wrap = (bool)attribute; break;
                    case "rich": style.RichText = (bool)attribute; break;
                    case "text": style.TextColor = ColorOf(attribute); break;
                    case "background": style.Background = ColorOf(attribute); break;
                    case "on": style.OnBackground = ColorOf(attribute); break;
                    case "edge": style.Edge = ColorOf(attribute); break;
                    case "padding": style.Padding = EdgesOf(attribute); break;
                    case "margin": style.Margin = EdgesOf(attribute); break;
                    default: throw new FormatException($"A style has no {attribute.Name}");
                }
            }
        }
        return skin;
    }

    static Color ColorOf(XAttribute attribute) => Color.TryParse(attribute.Value, out var color) ? color : throw new FormatException($"{attribute} is no colour");

    /// <summary>
    /// "8 3 8 3" gives left 8, top 3, right 8 and bottom 3. A doubled space yields an empty part,
    /// on which float.Parse throws.
    /// </summary>
    static Edges EdgesOf(XAttribute attribute) => Array.ConvertAll(attribute.Value.Split(' '), static part => float.Parse(part, CultureInfo.InvariantCulture)) switch
    {
        [var all] => new Edges(all),
        [var left, var top, var right, var bottom] => new Edges(left, top, right, bottom),
        _ => throw new FormatException($"{attribute} needs one number or four"),
    };
}
