using System.Text.Json.Serialization;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Balances, by item id, of the currencies that have no field in a record of the account or character.</summary>
    [JsonPropertyName("Points")]
    public Dictionary<int, long> OtherCurrencies { get; set; } = [];
}
