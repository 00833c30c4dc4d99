using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Its last kills of players and deaths by them, the newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<PKRecord>))]
    public List<PKRecord> FightRecords { get; set; } = [];

    /// <summary>See <see cref="Actor.OutlawUntil"/>. It outlasts gates and a lost connection, and is not written: the server's clock begins anew with it.</summary>
    internal double OutlawUntil { get; set; }
}
