using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Enters or leaves a field layer (a private copy of the zone), or runs an event there.</summary>
public class SendLayerEvent : DelayedTask
{
    public enum eLayerType { Enter, Leave, Event }

    public eLayerType layerType;
    public Parameter<int> eventID = 0;
    public Parameter<float> delayTime = 0;

    /// <summary>Whether an Enter event waits while <see cref="GraphManager.isInLayer"/> is true.</summary>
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
        // Sets argCSSyncEvent only if the request is sent. Otherwise, the value would apply to a later request.
        if (layerType != eLayerType.Event && CanSend)
        {
            GraphManager.Instance.argCSSyncEvent = new(layerType == eLayerType.Enter
                ? GraphManager.ArgCSSyncEvent.EventType.LayerEnter
                : GraphManager.ArgCSSyncEvent.EventType.LayerLeave);
        }
        SendSyncEvent();
    }
}
