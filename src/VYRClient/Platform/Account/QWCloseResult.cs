using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Names the screen of the account service that was closed.</summary>
public sealed class QWCloseResult(JsonObject json) : QWResult(json)
{
    public string screenName { get; } = json["screenName"]?.ToString() ?? "";

    public static new QWCloseResult Parse(string text) => new(Read(text));
}
