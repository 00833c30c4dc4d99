using System.Collections;
using System.Globalization;
using Engine;

namespace VYRClient;

// Downloads and reads the version file, which contains the address of the bundles.
public partial class AssetBundleManager
{
    const float StallSeconds = 20;

    public static stVersionInfo versionInfo = new();

    /// <summary>The revision of the patch data, which is sent to the login server.</summary>
    public static int PatchDataRevision { get; set; }

    public static void SetPatchDataRevision(int revision) => PatchDataRevision = revision;

    /// <summary>Sets the bundles' address and patch revision from the version file. If it is invalid, uses <paramref name="defaultURL"/> and returns false.</summary>
    public static bool SetVersionInfo(WebRequest request, string defaultURL)
    {
        versionInfo.Init();
        if (!versionInfo.FromString(request.Text))
        {
            SetSourceAssetBundleURL(defaultURL);
            return false;
        }
        SetSourceAssetBundleURL(versionInfo.AssetBundleServerURL);
        SetPatchDataRevision(ParsePatchDataRevision(versionInfo.AssetBundleServerURL));
        return true;
    }

    /// <summary>Sets <see cref="BaseDownloadingURL"/> from the version file, unless already set. Uses the packaged address if the file is missing or invalid.</summary>
    /// <param name="callBack">receives an error text, or "" after success; runs just before the address is set</param>
    [PublicAPI]
    public static IEnumerator CoSetVersionInfo(Action<string> callBack)
    {
        if (BaseDownloadingURL.Length > 0)
        {
            callBack("");
            yield break;
        }
        var packagedAddress = GetPackagedServerURL();
        if (packagedAddress.Length == 0)
        {
            callBack(Text("UIError_NotFindVersionInfoUrl"));
            yield break;
        }
        using var request = WebRequest.Get(packagedAddress + stVersionInfo.fileName);
        var stalled = 0f;
        var received = 0L;
        while (!request.IsDone)
        {
            if (request.Received != received)
            {
                received = request.Received;
                stalled = 0;
            }
            else if (stalled > StallSeconds)
            {
                callBack(Text("UIHUD_Popup_NetworkErrorText1"));
                yield break;
            }
            else
                stalled += Clock.Delta;
            yield return null;
        }
        if (request.Error is { } error)
        {
            callBack($"{Text("UIError_NoVersionInfo")}{packagedAddress}\n{error}");
            SetSourceAssetBundleURL(packagedAddress);
            yield break;
        }
        versionInfo.Init();
        if (versionInfo.FromString(request.Text))
        {
            callBack("");
            SetSourceAssetBundleURL(versionInfo.AssetBundleServerURL);
        }
        else
        {
            callBack($"{Text("UIError_VersionInfoError")}{packagedAddress}\n{request.Text}");
            SetSourceAssetBundleURL(packagedAddress);
        }

        static string Text(string key) => Localization.Get(key) ?? "";
    }

    [PublicAPI]
    public static IEnumerator InitializeAssetBundle(Action<string> callBack)
    {
        yield return CoSetVersionInfo(callBack);
        yield return Initialize();
    }

    /// <summary>Returns the last folder as a number. The address must end in "/".</summary>
    public static int ParsePatchDataRevision(string url)
    {
        var parts = url.Split('/');
        return parts.Length > 1 && parts[^1].Length == 0 ? stVersionInfo.IntParserFromInfo(parts[^2], defaultValue: 0) : 0;
    }

    /// <summary>Returns the patch revision in brackets if it exceeds the last number of <paramref name="productVersion"/>, otherwise "".</summary>
    public static string GetDisplayPatchRevisionNo(string productVersion)
    {
        var lastPart = productVersion.Split('.')[^1];
        if (PatchDataRevision <= 0 || !int.TryParse(lastPart, NumberStyles.Integer, CultureInfo.InvariantCulture, out var lastNumber))
            return "";
        return lastNumber < PatchDataRevision ? $" ({PatchDataRevision})" : "";
    }
}
