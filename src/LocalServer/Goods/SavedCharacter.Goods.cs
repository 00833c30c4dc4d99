using System.Text.Json.Serialization;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Balances of currencies that have no field of their own, by item id.</summary>
    [JsonPropertyName("Points")]
    public Dictionary<int, long> OtherCurrencies { get; set; } = [];
}
