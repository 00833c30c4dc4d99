using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The character's latest kills of players and deaths by players, newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<PKRecord>))]
    public List<PKRecord> FightRecords { get; set; } = [];

    /// <summary>Time until which the character is an outlaw, in <see cref="ServerClock.Seconds"/>. Not saved.</summary>
    internal double OutlawUntil { get; set; }
}
