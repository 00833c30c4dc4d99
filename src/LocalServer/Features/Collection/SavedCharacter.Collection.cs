using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The entries of the collection book that have progress. Entries without progress are not saved.</summary>
    [JsonConverter(typeof(RecordListConverter<Collection>))]
    public List<Collection> Collections { get; set; } = [];
}
