using Engine;

namespace VYRClient;

// Draws the developers' overlay: ping, versions and frame rate.
public partial class SceneLoader : IGuiPass
{
    const int LinesOnScreen = 50;
    const float RowHeight = 17;
    const float LetterWidth = 0.65f;
    const float LastRow = 0.98f;
    const string Unknown = "none";

    static readonly Color Good = new(0, 1, 0), Middling = new(1, 0.92f, 0.016f), Bad = new(1, 0, 0);

    FPSCounter? fpsCounter;
    bool _mobCount;

    /// <summary>Whether the developers' overlay is shown.</summary>
    public bool showCampanyInfo;

    /// <summary>Times at which the last answered ping was sent and its reply arrived, in milliseconds.</summary>
    public long pingTick, recvTick;

    /// <summary>The round-trip time of the last ping in milliseconds.</summary>
    public long ping { get; private set; }
    public string strPing { get; private set; } = "";

    public bool showFPS
    {
        get => fpsCounter != null;
        set
        {
            if (value == showFPS)
                return;
            if (value)
            {
                fpsCounter = Object.AddComponent<FPSCounter>();
                return;
            }
            Destroy(fpsCounter);
            fpsCounter = null;
        }
    }

    /// <summary>Whether the frame rate's line also shows the number of monsters. Setting true also sets <see cref="showFPS"/>.</summary>
    public bool mobCount
    {
        get => _mobCount;
        set
        {
            _mobCount = value;
            if (value)
                showFPS = true;
            if (fpsCounter != null)
                fpsCounter.showMobCount = value;
        }
    }

    public void InitInfo()
    {
        pingTick = 0;
        showFPS = true;
    }

    /// <summary>Stores the times of a ping, and returns the round-trip time, in milliseconds.</summary>
    public long SetPingTicks(long sendTime, long recvTime)
    {
        pingTick = sendTime;
        recvTick = recvTime;
        ping = Math.Max(0, recvTime - sendTime);
        strPing = ping + "ms";
        return ping;
    }

    void IGuiPass.DrawGui()
    {
        // Hides the whole overlay, not only the company information that showCampanyInfo is named after.
        if (!showCampanyInfo)
            return;
        var system = GameConfig.System;
        float size = Screen.Height / LinesOnScreen;
        var secondRow = Math.Max(RowHeight, size);
        var pingColor = ping switch { < 100 => Good, < 300 => Middling, _ => Bad };
        Write(0, 0, strPing, pingColor);
        var characterCount = ZoneManager.IsInstall ? ZoneManager.Instance.ZCCDictionary.Count : 0;
        Write(0, secondRow, $"ZCC:{characterCount}", pingColor);
        var versionColor = system.buildProductVersion == system.serverProductVersion ? Good : Middling;
        Center(secondRow, $"{system.buildVersion} - {system.serverVersion}", versionColor);
        if (!system.IsDebugBuild)
            return;
        var bottom = Screen.Height * LastRow;
        if (system.buildVersion != Unknown)
            Write(0, bottom, system.buildVersion, Good);
        if (system.buildCopyright != Unknown)
            Center(bottom, system.buildCopyright, Good);
        if (system.buildProductName != Unknown)
        {
            var product = $"{system.buildProductName} - {system.buildProductVersion}";
            Write(Screen.Width - Width(product), bottom, product, Good);
        }

        // Estimates the width of a text, as if all letters were equally wide.
        float Width(string text) => text.Length * size * LetterWidth;
        void Center(float y, string text, Color color) => Write((Screen.Width - Width(text)) / 2, y, text, color);
        void Write(float x, float y, string text, Color color) => Gui.Label(new Rect(x, y, Width(text), size), text, color, size);
    }
}
