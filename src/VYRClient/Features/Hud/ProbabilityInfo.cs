using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The pages that tell the chances of a random draw.</summary>
public static class ProbabilityInfo
{
    public static void ShowProbabilityInfo(eProbabilityInfoType type)
    {
        if (type == eProbabilityInfoType.None)
            return;
        Log.Info($"ShowProbabilityInfo - type : {type}");
        PlatformManager.Instance.ShowWebView(Localization.Get("UIsystemMsgProbabilityInfo")!, GetURL(type));
    }

    public static string GetURL(eProbabilityInfoType type) =>
        DataManager.Instance.GetLoader<LoaderWebProbabilityInfoTable>(eLoaderType.LoaderWebProbabilityInfoTable)?.GetProbabilityInfoURL(type) ?? "";
}
