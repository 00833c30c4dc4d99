using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Its last kills of players and deaths by them, the newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<PKRecord>))]
    public List<PKRecord> FightRecords { get; set; } = [];
}
