using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The character's latest kills of players and deaths by players, newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<PKRecord>))]
    public List<PKRecord> FightRecords { get; set; } = [];

    /// <summary>
    /// The value of <see cref="Actor.OutlawUntil"/>, kept here because actors end with their zone. Not saved, because the servers' clock restarts with the
    /// servers.
    /// </summary>
    internal double OutlawUntil { get; set; }
}
