/*
 * Looks up the address for a probability type in a data table, then passes it to the platform's
 * web view.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Opens the web pages with the probabilities of random draws.</summary>
public static class ProbabilityInfo
{
    public static void ShowProbabilityInfo(eProbabilityInfoType type)
    {
        if (type == eProbabilityInfoType.None)
            return;
        Log.Info($"ShowProbabilityInfo - type : {type}");
        PlatformManager.Instance.ShowWebView(Localization.Get("UIsystemMsgProbabilityInfo")!, GetURL(type));
    }

    /// <summary>
    /// Returns an empty string, never null, if the loader or its address is null.
    /// </summary>
    public static string GetURL(eProbabilityInfoType type) =>
        DataManager.Instance.GetLoader<LoaderWebProbabilityInfoTable>(eLoaderType.LoaderWebProbabilityInfoTable)?.GetProbabilityInfoURL(type) ?? "";
}
