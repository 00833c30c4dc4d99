/*
 * Holds the event row that a pooled card shows, and returns the card to its pool. Subclasses draw
 * the row in RefreshInfo, so the data must be set before that call.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of pooled cards that each show a web event reward.</summary>
public abstract class PooledEventCard : UICard
{
    protected WebEventData? eventData;
    protected eEventType eventType;
    protected int eventIndex;

    /// <summary>
    /// Gives the event type with value 0 while the card has no row.
    /// </summary>
    public eEventType EventTypeOfRow => (eEventType)(eventData?.eventType ?? 0);
    protected static WebEventManager Events => WebEventManager.instance;

    public static void SetData(PooledEventCard card, WebEventData eventData, eEventType eventType, int index)
    {
        card.eventData = eventData;
        card.eventType = eventType;
        card.eventIndex = index;
    }

    public abstract void RefreshInfo();

    public void PushCard()
    {
        if (!FrameLoop.IsQuitting)
            OnPushMemoryPool();
    }
}
