using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The event in which players can restore destroyed items. Updates the HUD's item-restore button.
public partial class WebEventManager
{
    public struct ItemRestoreEventInfo
    {
        /// <summary>Whether the server has sent <see cref="itemCount"/> and <see cref="restoredCount"/>.</summary>
        public bool setted;
        public int itemCount, restoredCount;

        public void Set(int itemCount, int restoredCount)
        {
            setted = true;
            this.itemCount = itemCount;
            this.restoredCount = restoredCount;
        }

        public void Clear() => this = default;
        public readonly bool IsPossibleRestore() => itemCount > 0 && restoredCount < instance.maxItemRestoreCount;
    }

    const float RestorePauseSeconds = 60;

    public ItemRestoreEventInfo itemRestoreEventInfo;

    int _maxItemRestoreCount;
    Coroutine? _CoItemRestoreEvent;

    /// <summary>Earliest time to request the number of restorable items, in <see cref="Clock.RealTime"/>. MaxValue allows no request.</summary>
    double _nextRestoreRequest;

    public int maxItemRestoreCount => _maxItemRestoreCount;

    public void OnWebEventItemRestoreInfo(int itemCountForRestore, int restoredCount) => itemRestoreEventInfo.Set(itemCountForRestore, restoredCount);
    public void OnItemRestoreInfoRefused() => _nextRestoreRequest = Clock.RealTime + RestorePauseSeconds;

    public void ClearItemRestoreEvent()
    {
        itemRestoreEventInfo.Clear();
        _nextRestoreRequest = 0;
        StopCoroutine(_CoItemRestoreEvent);
        _CoItemRestoreEvent = null;
    }

    /// <summary>Updates the HUD's item-restore button once a second, from the event's start to its end.</summary>
    public void StartRestoreEvent(WebEventInfoForPacket webEventInfo)
    {
        StopCoroutine(_CoItemRestoreEvent);
        _CoItemRestoreEvent = StartCoroutine(CoRestoreEvent(webEventInfo));
    }

    /// <summary>Updates the HUD's item-restore button, or requests the data that it needs.</summary>
    public void UpdateRestoreEvent(WebEventInfoForPacket webEventInfo)
    {
        if (itemRestoreEventInfo.setted)
        {
            var isPossible = itemRestoreEventInfo.IsPossibleRestore();
            WidgetHudBtn.UpdateItemRestoreWidgetShow(isPossible, isPossible ? webEventInfo.reserveEndTime : null);
        }
        else if (!isZoneLoading && Clock.RealTime >= _nextRestoreRequest)
        {
            _nextRestoreRequest = double.MaxValue; // no further request, unless this one fails
            PopupItemRestoration.RequestItemRestorationInfoForWidgetShow(webEventInfo.reserveEndTime);
        }
    }

    void RestartItemRestoreButtonUpdates()
    {
        ClearItemRestoreEvent();
        if (GetEventInfo(eEventType.ItemRestoreEvent) is { } info && Now < info.reserveEndTime)
            StartRestoreEvent(info);
    }

    IEnumerator CoRestoreEvent(WebEventInfoForPacket info)
    {
        while (Now < info.reserveStartTime)
            yield return Waiters.Seconds(1);
        while (IsRunning(info))
        {
            UpdateRestoreEvent(info);
            yield return Waiters.Seconds(1);
        }
        WidgetHudBtn.UpdateItemRestoreWidgetShow(show: false, endTime: null);
    }
}
