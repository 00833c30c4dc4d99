using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Information about the player's character and the game client, for the publisher's customer service.</summary>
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
