using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>The ids in a ranking at its last update, best first, to show changes of rank.</summary>
sealed class SavedBoard
{
    public int ServerGroupId { get; set; }
    public eRankingType Type { get; set; }
    public List<long> Ids { get; set; } = [];
}

[JsonSerializable(typeof(SavedBoard))]
sealed partial class RankingJson : JsonSerializerContext;
