using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>A listing as it was sold, kept for the histories of both sides and for the market prices.</summary>
public sealed class Sale
{
    public required Listing Listing { get; set; }

    /// <summary>The character; 0 for one of the dealers.</summary>
    public long BuyerId { get; set; }

    /// <summary>What one piece fetched on average at that time.</summary>
    public double Average { get; set; }
}

[JsonSerializable(typeof(Sale))]
sealed partial class AuctionJson : JsonSerializerContext;
