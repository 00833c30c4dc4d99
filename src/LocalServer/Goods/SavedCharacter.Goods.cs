using System.Text.Json.Serialization;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Balances of special currencies, by item id. Gold and other common currencies have their own fields in the account or character.</summary>
    [JsonPropertyName("Points")]
    public Dictionary<int, long> OtherCurrencies { get; set; } = [];
}
