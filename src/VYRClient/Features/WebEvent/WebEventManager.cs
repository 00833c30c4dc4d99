namespace VYRClient;

/// <summary>The events that come and go with the calendar.</summary>
public partial class WebEventManager : iContents
{
    public static WebEventManager instance => ContentsManager.Get<WebEventManager>(eContentsType.WebEvent)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    /// <summary>Forgets what the server told about the events of a zone.</summary>
    public void ClearZoneEventData() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void SendWebEventInfo() { } // TODO(WebEvent)
    public void SetZoneLoadingFlag(bool isLoading) { } // TODO(WebEvent)

    public void RefreshZoneLevelBuffUI() { } // TODO(WebEvent)
}
