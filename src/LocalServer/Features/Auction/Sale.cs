using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>A completed sale, kept for the histories of seller and buyer and for the market prices.</summary>
public sealed class Sale
{
    public required Listing Listing { get; set; }

    /// <summary>The buyer's character id; 0 for a simulated dealer.</summary>
    public long BuyerId { get; set; }

    /// <summary>Average price of one piece at the time of the sale, in gems.</summary>
    public double Average { get; set; }
}

[JsonSerializable(typeof(Sale))]
sealed partial class AuctionJson : JsonSerializerContext;
