using VYRShareLib;

namespace LocalServer;

/// <summary>A trade between two players: one stack of items for gems.</summary>
sealed class Deal(Player asker, Player asked)
{
    public Player Asked => asked;

    /// <summary>Whether the asked player has accepted the trade request. Players can make offers only after that.</summary>
    public bool IsOpen { get; set; }

    /// <summary>The player who sells items for gems, set by the first offer of either player. Null without an offer.</summary>
    public Player? Seller { get; set; }

    /// <summary>A copy of the seller's stack as it was shown to the buyer, with the offered count.</summary>
    public Item? Offer { get; set; }
    public long Gems { get; set; }

    public HashSet<Player> Locked { get; } = [];
    public HashSet<Player> Confirmed { get; } = [];

    public Player Other(Player one) => one == asker ? asked : asker;
    public eItemTradeType RoleOf(Player player) =>
        Seller is null ? eItemTradeType.none
        : Seller == player ? eItemTradeType.Seller
        : eItemTradeType.Buyer;

    /// <summary>Whether the offered gems let the player lock the trade: 1 for the seller, the minimum price for the buyer.</summary>
    public bool IsEnoughFor(Player player) => Gems >= (Seller == player ? 1 : ServerTables.Constants.tradeMinCashAmount);

    /// <summary>Clears the locks and confirmations of both players.</summary>
    public void UnlockBoth()
    {
        Locked.Clear();
        Confirmed.Clear();
    }

    public void End()
    {
        asker.Deal = null;
        asked.Deal = null;
    }

    public void SendToBoth(IPacket news)
    {
        asker.Send(news);
        asked.Send(news);
    }
}
