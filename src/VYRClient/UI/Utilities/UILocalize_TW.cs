using Engine;

namespace VYRClient;

/// <summary>Text or sprite of a widget, for the Taiwanese edition only.</summary>
public class UILocalize_TW : Component
{
    public string key = "";

    bool mStarted;

    /// <summary>Replaces the text or sprite of the widget.</summary>
    public string value
    {
        set
        {
            if (string.IsNullOrEmpty(value))
                return;
            var label = GetComponent<Label>();
            var sprite = GetComponent<Sprite>();
            if (label != null)
                SetText(label, value);
            else if (sprite != null)
                SetPicture(sprite, value);
        }
    }

    protected override void OnStart() => mStarted = true;

    public bool HasStarted => mStarted;

    void SetText(Label label, string text)
    {
        var input = GetInParents<InputField>();
        if (input != null && input.Label == label)
            input.Prompt = text;
        else
            label.Text = text;
    }

    void SetPicture(Sprite sprite, string name)
    {
        var button = GetInParents<Button>();
        // Changes NormalSprite too, because the button shows it again after each press.
        if (button != null && (button.TintTarget == sprite || button.Object == Object))
            button.NormalSprite = name;
        sprite.SpriteName = name;
        sprite.MakePixelPerfect();
    }
}
