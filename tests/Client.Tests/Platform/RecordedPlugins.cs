using VYRClient;

namespace ClientTests;

/// <summary>Keeps what outside services are told.</summary>
sealed class RecordedPlugins : iVYRClientThirdParty
{
    public List<string> Reports { get; } = [];

    public void EventTracking(string evtName) => Reports.Add(evtName);
    public void LevelUpTracking(int level) => Reports.Add($"level {level}");
    public void LevelUpPlacement(int level) => Reports.Add($"placement {level}");
    public void Initialize() { }
    public void SetUserId_QWSN(string qwsn) { }
    public void SetUserId_QWA(string qwa) { }
    public void StartUserFlow(string flowName) { }
    public void FailUserFlow(string flowName) { }
    public void EndUserFlow(string flowName) { }
    public void LeaveBreadcrumb(string name) { }
    public void SetUserLevel(int level) { }
    public void FriendTracking(int count) { }
    public void Placement(string placement) { }
    public void ShowNaverCafe() { }
    public void ShowNaverCafeNotice() { }
    public void ShowNaverCafeWidget(bool show) { }
    public void OnScreenShot() { }
}
