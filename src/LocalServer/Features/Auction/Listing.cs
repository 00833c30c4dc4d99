using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>An auction house listing. Times are in the servers' local time.</summary>
public sealed class Listing
{
    public long Id { get; set; }
    public int ServerGroupId { get; set; }

    /// <summary>The seller's character id; 0 for a simulated dealer.</summary>
    public long SellerId { get; set; }

    [JsonConverter(typeof(RecordConverter<Item>))]
    [JsonPropertyName("Piece")]
    public required Item ItemForSale { get; set; }

    /// <summary>Price of the whole stack, in gems.</summary>
    public int Price { get; set; }

    public DateTime Opens { get; set; }
    public DateTime Expires { get; set; }
    public DateTime? Sold { get; set; }

    /// <summary>Gems deducted from the seller's payout, including the castle's tax.</summary>
    public int Commission { get; set; }

    [System.Text.Json.Serialization.JsonIgnore] public double UnitPrice => (double)Price / ItemForSale.count;

    public eAuctionState StateAt(DateTime now) =>
        Sold is not null ? eAuctionState.Selled
        : now >= Expires ? eAuctionState.Expired
        : now >= Opens ? eAuctionState.Selling
        : eAuctionState.Register;
}
