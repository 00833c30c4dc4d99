/*
 * Receives a push notification as the whole parsed JSON object, not just its "result".
 */
using System.Text.Json.Nodes;

namespace VYRClient;

public interface IQWRecvNotificationListener
{
    void OnRecvNotification(JsonObject notification);
}
