using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>The ids of a ranking at its last count, best first. It is stored, so that changes of rank show across restarts.</summary>
sealed class SavedBoard
{
    public int ServerGroupId { get; set; }
    public eRankingType Type { get; set; }
    public List<long> Ids { get; set; } = [];
}

[JsonSerializable(typeof(SavedBoard))]
sealed partial class RankingJson : JsonSerializerContext;
