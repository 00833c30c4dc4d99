using System.Text.Json.Serialization;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Balances of the currencies without a field in the character's record, by item id.</summary>
    [JsonPropertyName("Points")]
    public Dictionary<int, long> OtherCurrencies { get; set; } = [];
}
