using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Sends the hero a letter with an item, or with 0 one without goods.</summary>
    [Step("mail")]
    public void Mail(int itemId, int count = 1, int kind = (int)eMailSubType.Default) => Run(() =>
    {
        MailSender.Send(Server, Player.Character, (eMailSubType)kind, itemId == 0 ? [] : [ItemStacks.Of(itemId, count)]);
        Player.Save();
    });

    /// <summary>Has a bot ask the hero to trade.</summary>
    [Step("bot trades")]
    public void BotTrades(string name) => Tell(name, new CS_ItemTrade_Req { reqName = Player.Name, charGuId = Player.Id });

    /// <summary>A dealer buys the hero's oldest listing.</summary>
    [Step("listing sells")]
    public void ListingSells() => Run(() => Server.Market.MarkSold(Server.Market.Of(Player.Id).Last(listing => listing.Sold is null), 0));

    /// <summary>The time of the hero's newest listing is up.</summary>
    [Step("listing expires")]
    public void ListingExpires() => Run(() => { Server.Market.Of(Player.Id)[0].Expires = Server.Clock.LocalNow; });
}
