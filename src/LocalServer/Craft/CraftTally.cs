using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>How often all players together have made a limited recipe, and when that count begins anew.</summary>
sealed class CraftTally
{
    public int CraftId { get; set; }
    public int Made { get; set; }
    public DateTime Until { get; set; }
}

[JsonSerializable(typeof(CraftTally))]
sealed partial class CraftJson : JsonSerializerContext;
