using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Who stood where at the last count, the best first, so that rise and fall span two evenings.</summary>
sealed class SavedBoard
{
    public int ServerGroupId { get; set; }
    public eRankingType Type { get; set; }
    public List<long> Ids { get; set; } = [];
}

[JsonSerializable(typeof(SavedBoard))]
sealed partial class RankingJson : JsonSerializerContext;
