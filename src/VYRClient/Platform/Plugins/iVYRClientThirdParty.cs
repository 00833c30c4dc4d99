namespace VYRClient;

/// <summary>Third-party services for advertising, statistics and the community. Methods that a service does not implement do nothing.</summary>
public interface iVYRClientThirdParty
{
    void Initialize() { }
    void SetUserId_QWSN(string qwsn) { }
    void SetUserId_QWA(string qwa) { }
    void StartUserFlow(string flowName) { }
    void FailUserFlow(string flowName) { }
    void EndUserFlow(string flowName) { }
    void LeaveBreadcrumb(string name) { }
    void SetUserLevel(int level) { }
    void EventTracking(string evtName) { }
    void LevelUpTracking(int level) { }
    void FriendTracking(int count) { }
    void Placement(string placement) { }
    void LevelUpPlacement(int level) { }
    void ShowNaverCafe() { }
    void ShowNaverCafeNotice() { }
    [PublicAPI] void ShowNaverCafeWidget(bool show) { }
    [PublicAPI] void OnScreenShot() { }
}
