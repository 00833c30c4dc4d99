/*
 * Builds one JSON object that describes the device, which MLogSpreadsheetWriter posts before the
 * log records.
 */
namespace Dowlit;

public static class MLogSystemInfoData
{
    public static string ToJSON()
    {
        (string Name, object Value)[] members =
        [
            ("title", "SystemInfo"), ("deviceModel", SystemInfo.deviceModel), ("deviceName", SystemInfo.deviceName), ("deviceType", SystemInfo.deviceType),
            ("deviceUniqueIdentifier", SystemInfo.deviceUniqueIdentifier), ("operatingSystem", SystemInfo.operatingSystem),
            ("processorCount", SystemInfo.processorCount), ("processorType", SystemInfo.processorType), ("systemMemorySize", SystemInfo.systemMemorySize),
        ];
        // Puts every value in quotes, numbers too: a processorCount of 8 becomes
        // "processorCount":"8". The doubled braces produce single ones.
        return $"{{ {string.Join(", ", members.Select(static member => $"\"{member.Name}\":\"{MLogData.Json($"{member.Value}")}\""))} }}";
    }
}
