using VYRShareLib;

namespace LocalServer;

/// <summary>Refunds, taxes and rewards reach those who are not in play too.</summary>
static class SiegeMail
{
    public static IEnumerable<Item> Money(long gold, long cash = 0) => [Stacks.Of(Purse.ItemOf(eCurrencyType.Gold), gold), Stacks.Of(Purse.ItemOf(eCurrencyType.Cash), cash)];

    /// <summary>False when there is nothing to send, or no such character any more.</summary>
    public static bool Send(GameServer server, long charGuId, eMailSubType kind, IEnumerable<Item> pieces)
    {
        if (pieces.Where(piece => piece.count > 0).ToList() is not [_, ..] goods || server.Servers.Accounts.FindCharacter(charGuId) is not { } to) return false;
        Post.Send(server, to.Character, kind, goods);
        server.Servers.Accounts.Save(to.Account);
        return true;
    }
}
