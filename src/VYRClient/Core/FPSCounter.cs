using Engine;

namespace VYRClient;

/// <summary>Shows the frames per second. In the game, they belong to the developers' overlay.</summary>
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
        // The scene loader's counter is part of the developers' overlay. Other counters, such as those of the tools, are always shown.
        if (GetComponent<SceneLoader>() is { showCampanyInfo: false })
            return;
        var color = fps switch
        {
            < 20 => new Color(1, 0, 0),
            < 30 => new Color(1, 0.92f, 0.016f),
            _ => new Color(0, 1, 0),
        };
        var monsters = "";
        if (showMobCount && ZoneManager.IsInstall)
            monsters = $"  {ZoneManager.Instance.ZCCDictionary.Values.Count(static zcc => zcc.charAi.IsMonster())}";
        Gui.Label(new Rect(Screen.Width * 0.9f, 0, Screen.Width * 0.1f, 20), $"{fps:0.0} fps{monsters}", color, size: 20);
    }
}
