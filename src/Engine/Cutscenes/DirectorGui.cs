namespace Engine;

/// <summary>Draws a cutscene's subtitle over the whole screen, then lets clips draw through <see cref="Drawing"/>.</summary>
public sealed class DirectorGui : Component, IGuiPass
{
    static DirectorGui? _current;
    string _subtitle = "";
    Color _color;

    public event Action? Drawing;

    public static DirectorGui Current
    {
        get
        {
            if (_current == null)
                _current = new SceneObject(nameof(DirectorGui)).AddComponent<DirectorGui>();
            return _current;
        }
    }

    /// <summary>Shows a subtitle for one frame.</summary>
    public void ShowSubtitle(string text, Color color)
    {
        _subtitle = text;
        _color = color;
    }

    void IGuiPass.DrawGui()
    {
        if (_subtitle.Length > 0)
            Gui.Label(new Rect(0, Screen.Height * 0.85f, Screen.Width, Screen.Height * 0.1f), _subtitle, _color, size: Screen.Height / 32f);
        // The subtitle's clip sets the text again in each frame.
        _subtitle = "";
        Drawing?.Invoke();
    }
}
