using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>A fountain of a server group: its pot, its buff and its winners, oldest first.</summary>
public sealed class SavedFountain
{
    public int ServerGroupId { get; set; }
    public int Type { get; set; }
    public long Pot { get; set; }

    /// <summary>Event id of the fountain's world buff that ends last.</summary>
    public int BuffEventId { get; set; }
    public DateTime BuffEnd { get; set; }

    [JsonConverter(typeof(RecordListConverter<FountainRewardHistory>))]
    public List<FountainRewardHistory> History { get; set; } = [];
}

[JsonSerializable(typeof(SavedFountain))]
sealed partial class FountainJson : JsonSerializerContext;
