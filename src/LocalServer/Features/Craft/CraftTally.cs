using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>Counts how often all players together have crafted a limited recipe since its last reset.</summary>
sealed class CraftTally
{
    public int CraftId { get; set; }
    public int Made { get; set; }
    public DateTime Until { get; set; }
}

[JsonSerializable(typeof(CraftTally))]
sealed partial class CraftJson : JsonSerializerContext;
