/*
 * Builds a text field from a template node: a sprite as frame, a touch area, a label and an
 * InputField or the subclass that the node names. Fill adds the field to the object before setting
 * it up, and the Placed callback later fits the label into the frame.
 */
namespace Engine;

/// <summary>"input": prompt or loc, limit, password, multi, label = key of its text, class = a subclass of <see cref="InputField"/>.</summary>
sealed class InputElement : UITemplateElement
{
    private protected override bool Knows(string attribute) =>
        IsTextAttribute(attribute) || attribute is "prompt" or "limit" or "password" or "multi" or "label" or "class";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        const float margin = 20;
        var frame = AddWidget<Sprite>(item);
        item.Object.AddComponent<TouchArea>();
        var label = AddPart<Label>(build, item, "text");
        var kind = node.Get("class");
        var made = kind is null ? new InputField() : TemplateClass.Find(kind)?.Create();
        // A class that is not found gives null, which fails this test like a class of another
        // type.
        if (made is not InputField field)
            throw node.Error($"{kind} is no input field");
        item.Object.AddComponent(field);
        SetText(label, node);
        field.IsMultiLine = node.Get("multi") == "1";
        label.Overflow = field.IsMultiLine ? Overflow.Shrink : Overflow.Line;
        label.BreaksWords = field.IsMultiLine;
        label.Align = field.IsMultiLine ? Pivot.TopLeft : Pivot.Left;
        field.TextColor = ColorOf(node, "text");
        field.PromptColor = ColorOf(node, "dim");
        field.Frame = frame;
        field.NormalSprite = "input";
        field.SelectedSprite = "input_on";
        field.CharacterLimit = (int)(Number(node, "limit") ?? 0);
        field.IsPassword = node.Get("password") == "1";
        // Localize compares this label with its own to decide whether text goes to the prompt, so
        // set it before a key's text is shown.
        field.Label = label;
        GiveTextKeyTo(label, node);
        field.Prompt = node.Get("prompt") ?? "";
        item.Width ??= item.Fills ? null : 400;
        item.Height ??= item.Fills ? null : SizeOf(node, "h", "input");
        // A field 400 wide gives its label 360; only a multi-line field also takes 20 off the
        // height.
        item.Placed = size => label.SetSize(size.X - margin * 2, field.IsMultiLine ? size.Y - margin : size.Y);
        return field;
    }
}
