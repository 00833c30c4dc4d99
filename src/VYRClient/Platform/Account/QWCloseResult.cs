using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Notification that the player has closed a screen of the account service.</summary>
public sealed class QWCloseResult(JsonObject json) : QWResult(json)
{
    public string screenName { get; } = json["screenName"]?.ToString() ?? "";

    public static new QWCloseResult Parse(string text) => new(Read(text));
}
