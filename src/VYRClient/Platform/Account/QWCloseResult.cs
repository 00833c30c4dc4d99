using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Notification that a screen of the account service was closed.</summary>
public sealed class QWCloseResult(JsonObject json) : QWResult(json)
{
    public string screenName { get; } = json["screenName"]?.ToString() ?? "";

    public static new QWCloseResult Parse(string text) => new(Read(text));
}
