using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>What the publisher's customer service gets to know about the player.</summary>
public sealed class QWCSInfo : Dictionary<string, string>
{
    public string ToJson()
    {
        var json = new JsonObject();
        foreach (var (key, value) in this)
            json[key] = value;
        return json.ToJsonString();
    }
}
