using VYRShareLib;

namespace VYRClient;

/// <summary>The events that come and go with the calendar.</summary>
public partial class WebEventManager : iContents
{
    public static WebEventManager instance => ContentsManager.Get<WebEventManager>(eContentsType.WebEvent)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void SendWebEventInfo() { } // TODO(WebEvent)
    public void SetZoneLoadingFlag(bool isLoading) { } // TODO(WebEvent)

    public void RefreshZoneLevelBuffUI() { } // TODO(WebEvent)
    public bool IsCanSomeEvent() => false; // TODO(WebEvent)
    public bool IsEventPeriod(eEventType eventType) => false; // TODO(WebEvent)
    public int IsCanReceiveAttendance7Day() => 0; // TODO(WebEvent)
    public void ShowAttendancePopup_Special_7Days() { } // TODO(WebEvent)
    public void CheckAndShowAllAttendanceAutoPopups() { } // TODO(WebEvent)
    public ZoneEventInfo? GetCurrentZoneEventInfo_Fountain(eFountainType fountainType) => null; // TODO(WebEvent)
    public List<NotifyServerEventReward>? GetCurrentZoneEventReward(eEventType eventType) => null; // TODO(WebEvent)
    public eEventType GetCurrentZoneLevelBuffEventType() => 0; // TODO(WebEvent)
    public void GetZoneLevelBuffLevelInfo(eEventType eventType, out int from, out int to, out int buffGrade) => from = to = buffGrade = 0; // TODO(WebEvent)
    public record struct ItemRestoreEventInfo(bool setted) { public readonly bool IsPossibleRestore() => false; } // TODO(WebEvent)
    public ItemRestoreEventInfo itemRestoreEventInfo { get; set; } // TODO(WebEvent)
}
