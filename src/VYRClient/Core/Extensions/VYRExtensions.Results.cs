using VYRShareLib;

namespace VYRClient;

public static partial class VYRExtensions
{
    /// <summary>Keeps a failure of which the player is not told, for a capture of the log.</summary>
    public static void DebugLog_eCommonResult(string message, eCommonResult result, string? failedInfo) =>
        GameLog.Log($"{message}: {result} ({(int)result}) {failedInfo}");
}
