using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Character or guild ids of a ranking's last update, best first, to show changes of rank.</summary>
sealed class SavedBoard
{
    public int ServerGroupId { get; set; }
    public eRankingType Type { get; set; }
    public List<long> Ids { get; set; } = [];
}

[JsonSerializable(typeof(SavedBoard))]
sealed partial class RankingJson : JsonSerializerContext;
