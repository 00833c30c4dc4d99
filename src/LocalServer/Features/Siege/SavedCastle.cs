using System.Text.Json.Serialization;
using VYRShareLib;
using JsonIgnore = System.Text.Json.Serialization.JsonIgnoreAttribute;

namespace LocalServer;

/// <summary>A castle of a server group, as it is stored.</summary>
public sealed class SavedCastle
{
    public int ServerGroupId { get; set; }

    /// <summary>The castle's data for clients. Call <see cref="Castles.Describe"/> before sending it.</summary>
    [JsonConverter(typeof(RecordConverter<Castle>))]
    public Castle Record { get; set; } = new();

    /// <summary>The guilds' bids, in the order in which the guilds first bid.</summary>
    [JsonConverter(typeof(RecordListConverter<BiddingInfo>))]
    public List<BiddingInfo> Bids { get; set; } = [];

    /// <summary>Ids of the guilds that may attack, best bid first. Null until the bidding closes.</summary>
    public List<long>? Challengers { get; set; }

    /// <summary>Start of the bidding to which <see cref="Bids"/> belong.</summary>
    public DateTime BiddingSince { get; set; }

    /// <summary>Start of the last battle that was decided.</summary>
    public DateTime LastBattle { get; set; }

    /// <summary>Purchases in the castle's shop, newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<SiegeRewardShopHistory>))]
    public List<SiegeRewardShopHistory> Receipts { get; set; } = [];

    /// <summary>Saved state of a battle that is not decided yet, or null.</summary>
    [JsonPropertyName("Undecided")]
    public SavedSiege? UndecidedBattle { get; set; }

    /// <summary>The running battle. Null if there is none, and after a restart until it resumes from <see cref="UndecidedBattle"/>.</summary>
    [JsonIgnore] public SiegeBattle? Battle { get; internal set; }

    [JsonIgnore] public int Id => Record.Id;
    [JsonIgnore] public SiegeWarfareTable Row => ServerTables.All.GetCastleWarfareTable(Id)!;

    public BiddingInfo? BidOf(long guildId) => Bids.Find(bid => bid.guildId == guildId);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SavedCastle))]
sealed partial class CastleJson : JsonSerializerContext;
