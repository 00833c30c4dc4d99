using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The character's latest kills of players and deaths by players, newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<PKRecord>))]
    public List<PKRecord> FightRecords { get; set; } = [];

    /// <summary>See <see cref="Actor.OutlawUntil"/>. Outlasts zones and a lost connection, but is not saved, because the servers' clock restarts with them.</summary>
    internal double OutlawUntil { get; set; }
}
