namespace Engine;

/// <summary>Shows the text of a key on the label, the prompt of the input field, or as the picture's name of the sprite on its object.</summary>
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

    /// <summary>Puts a text in place, whatever the key says.</summary>
    public string Value
    {
        set
        {
            var input = GetComponent<InputField>();
            var label = GetComponent<Label>();
            var sprite = GetComponent<Sprite>();
            if (input != null) input.Prompt = value;
            else if (label != null) label.Text = value;
            else if (sprite != null) sprite.SpriteName = value;
        }
    }

    public void ShowText()
    {
        if (Object != null && Localization.Get(_key) is { } text) Value = text;
    }

    protected override void OnEnabled()
    {
        Localization.Changed += ShowText;
        ShowText();
    }

    protected override void OnDisabled() => Localization.Changed -= ShowText;
}
