using Engine;

namespace VYRClient;

/// <summary>Measures the frames per second. Only the developers' overlay shows them.</summary>
public partial class FPSCounter : Component, IEachFrame, IGuiPass
{
    const float MeasuredSeconds = 0.5f;

    int _frames;
    float _seconds;

    public bool showMobCount;

    public float fps { get; private set; }

    public void EachFrame()
    {
        _frames++;
        _seconds += Clock.RealDelta;
        if (_seconds < MeasuredSeconds)
            return;
        fps = _frames / _seconds;
        _frames = 0;
        _seconds = 0;
    }

    void IGuiPass.DrawGui()
    {
        // Draws nothing if showCampanyInfo is false, because this field controls the whole developers' overlay.
        if (!SceneLoader.IsInstall || !SceneLoader.Instance.showCampanyInfo)
            return;
        var color = fps switch
        {
            < 20 => new Color(1, 0, 0),
            < 30 => new Color(1, 0.92f, 0.016f),
            _ => new Color(0, 1, 0),
        };
        var monsters = showMobCount && ZoneManager.IsInstall ? $"  {ZoneManager.Instance.ZCCDictionary.Count}" : "";
        Gui.Label(new Rect(Screen.Width * 0.9f, 0, Screen.Width * 0.1f, 20), $"{fps:0.0} fps{monsters}", color, size: 20);
    }
}
