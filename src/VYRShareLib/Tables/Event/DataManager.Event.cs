/*
 * Forwards event lookups by id to loaderEvent, which answers null for unknown ids.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public NotifyEventData? GetNotifyEventData(int id) => loaderEvent.GetNotifyEventData(id);
    public ServerEventData? GetServerEventData(int serverEventId) => loaderEvent.GetSvrEvent(serverEventId);
}
