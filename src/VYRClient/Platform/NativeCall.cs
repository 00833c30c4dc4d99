using Engine;

namespace VYRClient;

/// <summary>Services of the device's own system. Only a phone has a transfer service that goes on in the background.</summary>
public class NativeCall
{
    public static bool HasBackgroundDownload => false;

    public void AddDownloadRequest(AssetBundleDownloadIOS request) { }

    public void DownloadAssetBundle(string baseUrl, string[] names, string[] hashes) => Log.Info("Not Support platform");

    public void DownloadExtern(string url, Action<string, float> progress, Action<string, bool, string> finish) => Log.Info("Not Support platform");
}
