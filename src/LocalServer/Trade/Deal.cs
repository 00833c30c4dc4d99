using VYRShareLib;

namespace LocalServer;

/// <summary>A trade between two players, from the request to its end: one stack of the seller's against the buyer's gems.</summary>
sealed class Deal(Player asker, Player asked)
{
    public Player Asked => asked;

    public bool IsOpen { get; set; }

    /// <summary>None until one of them has put something in.</summary>
    public Player? Seller { get; set; }

    /// <summary>A copy of the seller's stack as it was shown, with the count that is offered.</summary>
    public Item? Offer { get; set; }
    public long Gems { get; set; }

    public HashSet<Player> Locked { get; } = [];
    public HashSet<Player> Confirmed { get; } = [];

    public Player Other(Player one) => one == asker ? asked : asker;
    public eItemTradeType RoleOf(Player player) =>
        Seller is null ? eItemTradeType.none
        : Seller == player ? eItemTradeType.Seller
        : eItemTradeType.Buyer;

    /// <summary>Whether the gems let him lock his side: the seller may agree to any sum, the buyer only to the smallest that is traded for.</summary>
    public bool IsEnoughFor(Player player) => Gems >= (Seller == player ? 1 : ServerTables.Constants.tradeMinCashAmount);

    public void Unlock()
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
