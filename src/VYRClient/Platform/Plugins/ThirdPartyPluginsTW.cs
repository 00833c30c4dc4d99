using Engine;

namespace VYRClient;

/// <summary>The regional edition has no outside services.</summary>
public sealed class ThirdPartyPluginsTW : Component, iVYRClientThirdParty
{
    protected override void OnStart() => Initialize();

    public void Initialize() => PlatformManager.Instance.ThirdPartyHandler = this;
    public void SetUserId_QWSN(string qwsn) { }
    public void SetUserId_QWA(string qwa) { }
    public void StartUserFlow(string flowName) { }
    public void FailUserFlow(string flowName) { }
    public void EndUserFlow(string flowName) { }
    public void LeaveBreadcrumb(string name) { }
    public void SetUserLevel(int level) { }
    public void EventTracking(string evtName) { }
    public void LevelUpTracking(int level) { }
    public void FriendTracking(int count) { }
    public void Placement(string placement) { }
    public void LevelUpPlacement(int level) { }
    public void ShowNaverCafe() { }
    public void ShowNaverCafeNotice() { }
    public void ShowNaverCafeWidget(bool show) { }
    public void OnScreenShot() { }
}
