/*
 * Turns reports into text in one list, in call order, so that a test can compare kinds, values and
 * sequence at once.
 */
using VYRClient;

namespace ClientTests;

/// <summary>Records the reports to third-party services.</summary>
sealed class RecordedPlugins : iVYRClientThirdParty
{
    public List<string> Reports { get; } = [];

    public void EventTracking(string evtName) => Reports.Add(evtName);
    public void LevelUpTracking(int level) => Reports.Add($"level {level}");
    public void LevelUpPlacement(int level) => Reports.Add($"placement {level}");
}
