using VYRShareLib;

namespace VYRClient;

// Sends the event graphs' requests to the server.
public partial class GraphManager
{
    /// <summary>The player's move into or out of a field layer, a private copy of the zone.</summary>
    public record struct ArgCSSyncEvent(ArgCSSyncEvent.EventType eventType)
    {
        public enum EventType { None, LayerEnter, LayerLeave }
    }

    /// <summary>Whether event graphs stay paused when the player's character appears, because the zone is still loading.</summary>
    bool isWaitZoneLoadingFinish;

    /// <summary>The first is raised after <see cref="CS_ZoneLoadingFinish"/> is sent, the second after the server confirms it. Listeners run only once.</summary>
    public event Action? onSendZoneLoadingFinishInstantEvent, onZoneLoadingFinishInstantEvent;

    /// <summary>Whether entry to a field layer was requested. Player spawns, layer exits and scenes other than zones reset it.</summary>
    public bool isInLayer { get; private set; }
    /// <summary>Whether the reply to <see cref="CS_ZoneLoadingFinish"/> is pending.</summary>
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

    [PublicAPI]
    public void SetWaitZoneLoadingFinish()
    {
        isWaitZoneLoadingFinish = true;
        PauseAllBehaviour();
    }

    /// <summary>Asks the server to run its version of a graph's node.</summary>
    public void SendGraphPacket(string eventName, int eventId, eSyncEventOwnerType ownerType, int ownerId, int ownerZid)
    {
        NetworkManager.Instance.SendPacket(new CS_SyncEvent { eventName = eventName, eventId = eventId, ownerType = ownerType, ownerId = ownerId, ownerZid = ownerZid });
        // Stores that the player enters a field layer. SendLayerEvent has set argCSSyncEvent for this request.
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
