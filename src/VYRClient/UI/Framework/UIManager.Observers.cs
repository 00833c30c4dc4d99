namespace VYRClient;

// Notifies observers when a window is shown or hidden.
public partial class UIManager
{
    readonly Dictionary<UIBase.EventType, List<UIBase.IEventObserver>> _uiBaseEventObservers = [];

    /// <summary>Spare lists for <see cref="NotifyUIBaseEvent"/>, which copies the observers because they may change during the call.</summary>
    readonly Stack<List<UIBase.IEventObserver>> _cacheUIBaseObserverListForNotifyPool = [];

    public void AddUIBaseEventObserver(UIBase.EventType type, UIBase.IEventObserver observer)
    {
        if (!_uiBaseEventObservers.TryGetValue(type, out var observers))
        {
            observers = [];
            _uiBaseEventObservers.Add(type, observers);
        }
        if (!observers.Contains(observer))
            observers.Add(observer);
    }

    public void RemoveUIBaseEventObserver(UIBase.IEventObserver observer)
    {
        foreach (var observers in _uiBaseEventObservers.Values)
            observers.Remove(observer);
    }

    /// <summary>Notifies the observers of an event type, except <paramref name="fromUI"/> itself.</summary>
    public void NotifyUIBaseEvent(UIBase.EventType type, UIBase fromUI, int arg)
    {
        if (!_uiBaseEventObservers.TryGetValue(type, out var observers))
            return;
        if (!_cacheUIBaseObserverListForNotifyPool.TryPop(out var recipients))
            recipients = [];
        foreach (var observer in observers)
        {
            if (observer is not UIBase ui || ui.ID != fromUI.ID)
                recipients.Add(observer);
        }
        try
        {
            foreach (var observer in recipients)
                observer.OnNotifyUIBaseEvent(fromUI, type, arg);
        }
        finally
        {
            recipients.Clear();
            _cacheUIBaseObserverListForNotifyPool.Push(recipients);
        }
    }
}
