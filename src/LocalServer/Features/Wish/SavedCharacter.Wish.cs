/*
 * Stores the character's wishing-tree records, which Wishes adds when first needed.
 */
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordListConverter<WishEvent>))]
    public List<WishEvent> Wishes { get; set; } = [];
}
