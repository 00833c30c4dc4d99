/*
 * Shows one text label in a popup card and can reveal its text letter by letter. OnInit empties
 * the label and attaches the typewriter in a disabled state, so text appears at once unless a
 * caller enables the effect. The setters look the label up by its key on each call.
 */
using Engine;

namespace VYRClient;

/// <summary>A text that can appear letter by letter.</summary>
public class CommonTextCard : CommonCard
{
    const int LettersPerSecond = 20;
    const float FadeInSeconds = 0.5f;

    protected readonly string _textLabelKey = "lbl_text";
    Typewriter? _typewriterEffect;

    public override eCommonPopUpType CommonType => eCommonPopUpType.Text;

    public void SetCardText(string msg, bool localize = false)
    {
        // With localize, msg is a localization key; otherwise it is the text itself.
        if (localize)
            SetLabelFromLocalize(_textLabelKey, msg);
        else
            SetLabel(_textLabelKey, msg);
    }

    /// <summary>Sets the font size. Does nothing if <paramref name="size"/> is 0 or less.</summary>
    [PublicAPI]
    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(_textLabelKey);
        if (size > 0 && label != null)
            label.FontSize = size;
    }

    [PublicAPI]
    public void SetAlignment(Pivot alignment)
    {
        var label = GetUIEventObject<Label>(_textLabelKey);
        if (label != null)
            label.Align = alignment;
    }

    [PublicAPI]
    public void SetEnableTypewriterEffect(bool isEnable)
    {
        // The effect is null before OnInit and when the card has no text label; the call then does
        // nothing.
        if (_typewriterEffect != null)
            _typewriterEffect.Enabled = isEnable;
    }

    protected override void OnInit()
    {
        SetLabel(_textLabelKey, "");
        var label = GetUIEventObject(_textLabelKey);
        if (label == null)
            return;
        // Reuses a typewriter that the label already has, so that two never run on one label.
        _typewriterEffect = label.Object.GetOrAddComponent<Typewriter>();
        _typewriterEffect.CharactersPerSecond = LettersPerSecond;
        _typewriterEffect.FadeIn = FadeInSeconds;
        _typewriterEffect.Enabled = false;
    }
}
