using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the server to move the player into a field layer (a private copy of the field), to run an event there, or to move him back.</summary>
public class SendLayerEvent : DelayedTask
{
    public enum eLayerType { Enter, Leave, Event }

    public eLayerType layerType;
    public Parameter<int> eventID = 0;
    public Parameter<float> delayTime = 0;

    /// <summary>Whether an Enter event waits until the player has left the previous layer.</summary>
    public bool isWaitLayerOutForLayerEnter;

    protected override bool IsDue => ElapsedTime >= delayTime.Value && (layerType != eLayerType.Enter || CanEnter);

    bool CanEnter
    {
        get
        {
            var mustLeaveFirst = isWaitLayerOutForLayerEnter && GraphManager.Instance.isInLayer;
            return !mustLeaveFirst && SceneLoader.Instance.zoneLoadingDone && !GraphManager.Instance.isRequestingZoneLoadingFinish;
        }
    }

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.LayerEvent, layerType, eventID.Value);

    protected override void Act()
    {
        // Set argCSSyncEvent only if CanSend is true. Otherwise SendSyncEvent would not clear it, and the next request would use it.
        if (layerType != eLayerType.Event && CanSend)
        {
            GraphManager.Instance.argCSSyncEvent = new(layerType == eLayerType.Enter
                ? GraphManager.ArgCSSyncEvent.EventType.LayerEnter
                : GraphManager.ArgCSSyncEvent.EventType.LayerLeave);
        }
        SendSyncEvent();
    }
}
