using System.Text.Json.Serialization;
using VYRShareLib;
using JsonIgnore = System.Text.Json.Serialization.JsonIgnoreAttribute;

namespace LocalServer;

/// <summary>What the servers keep of one castle of a server group.</summary>
public sealed class SavedCastle
{
    public int ServerGroupId { get; set; }

    /// <summary>Clients get it through <see cref="Castles.Describe"/>, which brings the owner's names up to date.</summary>
    [JsonConverter(typeof(RecordConverter<Castle>))]
    public Castle Record { get; set; } = new();

    /// <summary>In the order of each guild's first bid.</summary>
    [JsonConverter(typeof(RecordListConverter<BiddingInfo>))]
    public List<BiddingInfo> Bids { get; set; } = [];

    /// <summary>The guilds that may attack, the best first; none until the bids are closed. The others have their gold back.</summary>
    public List<long>? Challengers { get; set; }

    /// <summary>The starts of the bidding that the bids belong to, and of the last battle that was decided.</summary>
    public DateTime BiddingSince { get; set; }

    public DateTime LastBattle { get; set; }

    /// <summary>The newest first.</summary>
    [JsonConverter(typeof(RecordListConverter<SiegeRewardShopHistory>))]
    public List<SiegeRewardShopHistory> Receipts { get; set; } = [];

    /// <summary>From the start of a battle until it is decided.</summary>
    public SavedSiege? Undecided { get; set; }

    /// <summary>While one is fought.</summary>
    [JsonIgnore] public SiegeBattle? Battle { get; internal set; }

    [JsonIgnore] public int Id => Record.Id;
    [JsonIgnore] public SiegeWarfareTable Row => ServerTables.All.GetCastleWarfareTable(Id)!;

    public BiddingInfo? BidOf(long guildId) => Bids.Find(bid => bid.guildId == guildId);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SavedCastle))]
sealed partial class CastleJson : JsonSerializerContext;
