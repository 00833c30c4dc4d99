using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Hears messages that were pushed to the device.</summary>
public interface IQWRecvNotificationListener
{
    void OnRecvNotification(JsonObject notification);
}
