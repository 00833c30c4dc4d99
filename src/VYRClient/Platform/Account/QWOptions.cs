using System.Text.Json.Nodes;

namespace VYRClient;

/// <summary>Start options of the account service. The service itself chooses the options that are not set.</summary>
public sealed class QWOptions
{
    public const int NOT_INITIALIZED = -1, DISABLED = 0, ENABLED = 1;

    public int[]? defaultLoginTypes;
    public int useNotice = NOT_INITIALIZED;
    public int useToday = NOT_INITIALIZED;

    public string ToJson()
    {
        var json = new JsonObject { ["useNotice"] = useNotice, ["useToday"] = useToday };
        if (defaultLoginTypes is not null)
            json["defaultLoginTypes"] = new JsonArray([.. defaultLoginTypes.Select(type => (JsonNode)type)]);
        return json.ToJsonString();
    }
}
