using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>A reply of the account service.</summary>
public class QWResult(JsonObject json)
{
    /// <summary>The whole reply. Its object "result" contains the requested values.</summary>
    public JsonObject resultJson => json;
    public int requestTag { get; } = ReadInt(json, "requestTag");
    public int errorCode { get; } = ReadInt(json, "errorCode");

    public static QWResult Parse(string text) => new(Read(text));

    public string GetText(string key) => (json["result"] as JsonObject)?[key]?.ToString() ?? "";

    /// <summary>Returns a value of "result" as a number, or 0 if it is missing or not a number.</summary>
    public int GetInt(string key) => json["result"] is JsonObject result ? ReadInt(result, key) : 0;

    protected static JsonObject Read(string text) => JsonNode.Parse(text) as JsonObject ?? throw new FormatException("The account service answers with an object");

    static int ReadInt(JsonObject json, string key) => int.TryParse(json[key]?.ToString(), out var value) ? value : 0;
}
