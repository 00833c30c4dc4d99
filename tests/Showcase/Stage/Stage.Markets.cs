using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Sends the hero a mail with an item, or without one if <paramref name="itemId"/> is 0.</summary>
    [Step("mail")]
    public void Mail(int itemId, int count = 1, int kind = (int)eMailSubType.Default) => Run(() =>
    {
        MailSender.Send(Server, Player.Character, (eMailSubType)kind, itemId == 0 ? [] : [ItemStacks.Of(itemId, count)]);
        Player.Save();
    });

    /// <summary>Has a bot ask the hero to trade.</summary>
    [Step("bot trades")]
    public void BotTrades(string name) => Tell(name, new CS_ItemTrade_Req { reqName = Player.Name, charGuId = Player.Id });

    /// <summary>Sells the hero's oldest unsold listing to a dealer.</summary>
    [Step("listing sells")]
    public void ListingSells() => Run(() => Server.Market.MarkSold(Server.Market.Of(Player.Id).Last(listing => listing.Sold is null), 0));

    /// <summary>Makes the hero's newest listing expire.</summary>
    [Step("listing expires")]
    public void ListingExpires() => Run(() => { Server.Market.Of(Player.Id)[0].Expires = Server.Clock.LocalNow; });
}
