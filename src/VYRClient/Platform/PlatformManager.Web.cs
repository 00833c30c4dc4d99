using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Pages outside of the game. A desktop shows them in its own browser.</summary>
public partial class PlatformManager
{
    /// <summary>Opens a web address; the game runs on. Tests put their own in its place.</summary>
    public static Action<string> OpenAddress { get; set; } = OpenInBrowser;

    /// <summary>Only web addresses are opened: the system would run whatever else a text may name.</summary>
    public void ShowWebView(string title, string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps))
            OpenAddress(uri.AbsoluteUri);
        else
            Log.Warning($"{title}: this is no web address: {address}");
    }

    /// <summary>Leads to the publisher's support. Without a platform there is none, and the caller goes on.</summary>
    public void ShowPlatformPlate(Action? callback, string userCharacterName) => StartRoutine(CoPlate(callback));

    static IEnumerator CoPlate(Action? callback)
    {
        yield return null;
        callback?.Invoke();
    }

    static void OpenInBrowser(string address)
    {
        try
        {
            System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"No browser opens {address}: {error.Message}");
        }
    }
}
