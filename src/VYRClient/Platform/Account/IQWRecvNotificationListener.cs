using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Receives push notifications.</summary>
public interface IQWRecvNotificationListener
{
    void OnRecvNotification(JsonObject notification);
}
