using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>An answer of the account service.</summary>
public class QWResult(JsonObject json)
{
    /// <summary>The whole answer; the values of the request lie under "result".</summary>
    public JsonObject resultJson => json;
    public int requestTag { get; } = ReadInt(json, "requestTag");
    public int errorCode { get; } = ReadInt(json, "errorCode");

    public static QWResult Parse(string text) => new(Read(text));

    /// <summary>A value of the request as text; "" when it is missing.</summary>
    public string GetText(string key) => (json["result"] as JsonObject)?[key]?.ToString() ?? "";

    /// <summary>A value of the request as a number; 0 when it is missing.</summary>
    public int GetInt(string key) => json["result"] is JsonObject result ? ReadInt(result, key) : 0;

    protected static JsonObject Read(string text) => JsonNode.Parse(text) as JsonObject ?? throw new FormatException("The account service answers with an object");

    static int ReadInt(JsonObject json, string key) => int.TryParse(json[key]?.ToString(), out var value) ? value : 0;
}
