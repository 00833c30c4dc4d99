namespace Engine;

/// <summary>Shows the text of the label on its object character by character.</summary>
public sealed class Typewriter : Component, IEachFrame
{
    Label? _label;
    float _shown;

    public float CharactersPerSecond { get; set; } = 20;
    /// <summary>Seconds in which a character fades in.</summary>
    public float FadeIn { get; set; }
    public bool IsWriting { get; private set; }
    public Action? Finished { get; set; }

    /// <summary>Starts again, with the label's current text.</summary>
    public void Restart()
    {
        _label = GetComponent<Label>();
        _shown = 0;
        IsWriting = _label != null;
        Show();
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        if (!IsWriting)
            return;
        IsWriting = false;
        _shown = float.MaxValue;
        Show();
        Finished?.Invoke();
    }

    protected override void OnEnabled() => Restart();

    protected override void OnDisabled()
    {
        IsWriting = false;
        _shown = float.MaxValue;
        Show();
    }

    void IEachFrame.EachFrame()
    {
        if (!IsWriting || _label == null)
            return;
        _shown += CharactersPerSecond * Clock.Delta;
        if (_shown >= _label.Layout.Glyphs.Count + FadeIn * CharactersPerSecond)
            Finish();
        else
            Show();
    }

    void Show()
    {
        if (_label == null)
            return;
        _label.Revealed = _shown;
        _label.RevealFade = FadeIn * CharactersPerSecond;
        _label.Changed();
    }
}
