using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>What lies in one fountain of a server group, and who has won there, oldest first.</summary>
public sealed class SavedFountain
{
    public int ServerGroupId { get; set; }
    public int Type { get; set; }
    public long Pot { get; set; }

    /// <summary>Of the buffs for all that were won here, the one that lasts longest.</summary>
    public int BuffEventId { get; set; }
    public DateTime BuffEnd { get; set; }

    [JsonConverter(typeof(RecordListConverter<FountainRewardHistory>))]
    public List<FountainRewardHistory> History { get; set; } = [];
}

[JsonSerializable(typeof(SavedFountain))]
sealed partial class FountainJson : JsonSerializerContext;
