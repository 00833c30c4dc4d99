using System.Text.Json.Serialization;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The currencies that the character's record has no place for, by their items.</summary>
    [JsonPropertyName("Points")]
    public Dictionary<int, long> OtherCurrencies { get; set; } = [];
}
