using VYRShareLib;

namespace VYRClient;

// What graphs ask of the server, and what they must know of its answers.
public partial class GraphManager
{
    /// <summary>What the next sync event means for field layers.</summary>
    public record struct ArgCSSyncEvent(ArgCSSyncEvent.EventType eventType)
    {
        public enum EventType { None, LayerEnter, LayerLeave }
    }

    bool isWaitZoneLoadingFinish;

    /// <summary>Its listeners are called once and forgotten.</summary>
    public event Action? onSendZoneLoadingFinishInstantEvent, onZoneLoadingFinishInstantEvent;

    /// <summary>From the request to enter a layer until the server says that the player has left it or appears anew.</summary>
    public bool isInLayer { get; private set; }
    public bool isRequestingZoneLoadingFinish { get; set; }
    public ArgCSSyncEvent argCSSyncEvent { get; set; }

    public void OnZoneMySpawn() => isInLayer = false;
    public void OnExitLayer() => isInLayer = false;

    public void OnSendZoneLoadingFinish()
    {
        isRequestingZoneLoadingFinish = true;
        RunOnce(ref onSendZoneLoadingFinishInstantEvent);
    }

    public void OnZoneLoadingFinish()
    {
        isWaitZoneLoadingFinish = false;
        isRequestingZoneLoadingFinish = false;
        RunOnce(ref onZoneLoadingFinishInstantEvent);
    }

    public void SetWaitZoneLoadingFinish()
    {
        isWaitZoneLoadingFinish = true;
        PauseAllBehaviour();
    }

    /// <summary>Has the server carry out its form of a node. Nothing waits for the answer.</summary>
    public void SendGraphPacket(string eventName, int eventId, eSyncEventOwnerType ownerType, int ownerId, int ownerZid)
    {
        NetworkManager.Instance.SendPacket(new CS_SyncEvent { eventName = eventName, eventId = eventId, ownerType = ownerType, ownerId = ownerId, ownerZid = ownerZid });
        if (argCSSyncEvent.eventType == ArgCSSyncEvent.EventType.LayerEnter)
            isInLayer = true;
        argCSSyncEvent = default;
    }

    static void RunOnce(ref Action? hook)
    {
        var listeners = hook;
        hook = null;
        listeners?.Invoke();
    }
}
