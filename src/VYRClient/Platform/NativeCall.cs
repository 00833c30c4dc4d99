using System.Collections;
using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>Darkens the game's image and saves screenshots. Background downloads are not supported.</summary>
public sealed partial class NativeCall : Component, IGuiPass
{
    static Action<string>? _notyCB;

    float _brightness = 1;

    /// <summary>The folder for the player's screenshots.</summary>
    public static string Album { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "VYR");

    /// <summary>Whether downloads can continue while the game is in the background. This is not supported.</summary>
    public static bool HasBackgroundDownload => false;

    public void SetNotiHandler(Action<string> callback) => _notyCB = callback;

    public static void PrintLog(string msg, bool noty)
    {
        if (noty)
            _notyCB?.Invoke(msg);
    }

    public void ScreenshotToAlbum() => StartCoroutine(SaveScreenshot());

    public void AddDownloadRequest(AssetBundleDownloadIOS request) { }

    public void DownloadAssetBundle(string baseUrl, string[] names, string[] hashes) => Log.Info("Not Support platform");

    public void DownloadExtern(string url, Action<string, float> progress, Action<string, bool, string> finish) => Log.Info("Not Support platform");

    [PublicAPI] public void OnAllAssetBundleDownloadComplete() { }

    /// <summary>Sets the brightness, 0 to 1. Restores full brightness if <paramref name="enable"/> is false.</summary>
    public void SetBrightness(bool enable, float brightness) => _brightness = enable ? Math.Min(brightness, 1) : 1;

    /// <summary>Darkens the game's image instead of the screen itself.</summary>
    void IGuiPass.DrawGui()
    {
        // Scales the image by the square root of _brightness, which approximates how the eye perceives brightness.
        if (_brightness < 1)
            Gui.Fill(new Rect(0, 0, Screen.Width, Screen.Height), Color.Black with { A = 1 - MathF.Sqrt(_brightness) });
    }

    static IEnumerator SaveScreenshot()
    {
        FrameLoop.FrameOutput.IsScreenshotWanted = true;
        yield return Waiters.EndOfFrame;
        FrameLoop.FrameOutput.IsScreenshotWanted = false;
        // Names only the folder, because a whole path cannot be read before the toast disappears.
        var folder = Path.Combine(Path.GetFileName(Path.GetDirectoryName(Album)!), Path.GetFileName(Album));
        var message = TrySave()
            ? $"{Localization.Get("UIsystemMsgScreenshotSaved")}\n{Localization.Format("UIsystemMsgScreenshotPlace", folder)}"
            : Localization.Get("UIsystemMsgScreenshotNotSaved")!;
        // Shows the message to the player as a toast, because noty is true.
        PrintLog(message, noty: true);
    }

    /// <summary>Saves a screenshot. False if the file could not be written.</summary>
    static bool TrySave()
    {
        var title = Path.Combine(Album, DateTime.Now.ToString("yyMMdd-HHmmss", CultureInfo.InvariantCulture));
        var path = title + ".png";
        for (var more = 2; File.Exists(path); more++)
            path = $"{title}-{more}.png";
        try
        {
            Directory.CreateDirectory(Album);
            return FrameLoop.FrameOutput.SavePicture(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture cannot be saved: {error.Message}");
            return false;
        }
    }
}
