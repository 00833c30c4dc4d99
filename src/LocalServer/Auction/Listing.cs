using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Something that was put up for sale. It stays until its seller has taken back the goods or the proceeds. Times are local.</summary>
public sealed class Listing
{
    public long Id { get; set; }
    public int ServerGroupId { get; set; }

    /// <summary>The character; 0 for one of the dealers.</summary>
    public long SellerId { get; set; }

    [JsonConverter(typeof(RecordConverter<Item>))]
    [JsonPropertyName("Piece")]
    public required Item ItemForSale { get; set; }

    /// <summary>Gems for the whole piece.</summary>
    public int Price { get; set; }

    public DateTime Opens { get; set; }
    public DateTime Expires { get; set; }
    public DateTime? Sold { get; set; }

    /// <summary>What the house and the castle keep of the price, known once it is sold.</summary>
    public int Commission { get; set; }

    [System.Text.Json.Serialization.JsonIgnore] public double UnitPrice => (double)Price / ItemForSale.count;

    public eAuctionState StateAt(DateTime now) =>
        Sold is not null ? eAuctionState.Selled
        : now >= Expires ? eAuctionState.Expired
        : now >= Opens ? eAuctionState.Selling
        : eAuctionState.Register;
}
