namespace Engine;

/// <summary>
/// Shows the text of a key on the widget of its object: as a label's text, an input field's prompt, or the
/// <see cref="Sprite.SpriteName"/> of a sprite and the <see cref="Button.NormalSprite"/> of its button.
/// </summary>
public class Localize : Component
{
    string _key = "";

    public string Key
    {
        get => _key;
        set
        {
            _key = value ?? "";
            ShowText();
        }
    }

    /// <summary>The shown text. Setting it replaces the text of <see cref="Key"/>.</summary>
    public string Value
    {
        set
        {
            var label = GetComponent<Label>();
            var input = label == null ? GetComponent<InputField>() : GetInParents<InputField>();
            if (input != null && (label == null || input.Label == label))
                input.Prompt = value;
            else if (label != null)
                label.Text = value;
            else if (GetComponent<Sprite>() is { } sprite)
                Show(sprite, value);
        }
    }

    public void ShowText()
    {
        if (Object != null && Localization.Get(_key) is { } text)
            Value = text;
    }

    void Show(Sprite sprite, string picture)
    {
        sprite.SpriteName = picture;
        var button = GetInParents<Button>();
        // Changes the button's normal sprite too, if this sprite is the button's own image.
        if (button != null && (button.TintTarget == sprite || (button.TintTarget == null && button.Object == Object)))
            button.NormalSprite = picture;
        sprite.MakePixelPerfect();
    }

    protected override void OnEnabled()
    {
        Localization.Changed += ShowText;
        ShowText();
    }

    protected override void OnDisabled() => Localization.Changed -= ShowText;
}
