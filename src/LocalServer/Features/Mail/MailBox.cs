/*
 * Answers the mail requests of players in a zone and sends the welcome gems when a character is
 * selected. Requests reach mail through Letters, directly or by way of FindLetters, so expired
 * mail and mail with unknown items can't be opened, taken or deleted. These methods return new
 * lists of the saved Letter objects: marking a letter changes the saved one, but removal must go
 * through player.Character.Letters.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lists, opens and deletes a character's mail, and gives the player its attachments.</summary>
static class MailBox
{
    const int Unread = 1, Read = 2;

    public static void Register(GameServer server)
    {
        server.InZone<CS_MailList, SC_MailList>((player, _) => new() { mailHeaderList = Letters(player).ConvertAll(Header) });
        server.InZone<CS_MailRecv, SC_MailRecv>(Open);
        server.InZone<CS_MailRecvItems, SC_MailRecvItems>(Take);
        server.InZone<CS_MailDelete, SC_MailDelete>(Delete);
        server.Selecting += (player, _) => SendWelcomeGems(player);
        server.World.Spawned += player => player.Announce(eZoneContentsNotifyType.Mail, Letters(player).Count(letter => !letter.IsRead));
    }

    /// <summary>Deletes expired mail and returns the rest, newest first. Omits mail with an item that has no row in the item table.</summary>
    public static List<Letter> Letters(Player player)
    {
        var expired = player.Character.Letters.RemoveAll(letter => letter.Expires <= player.Server.Clock.LocalNow);
        if (expired > 0)
            player.Save();
        // Ids rise with each delivery, so descending ids put the newest first. Hidden mail stays
        // saved and reappears once its item has a row.
        return [.. player.Character.Letters.Where(letter => letter.Attachments.TrueForAll(item => item.HasRow)).OrderByDescending(letter => letter.Id)];
    }

    static void SendWelcomeGems(Player player)
    {
        var gems = player.Servers.Options.WelcomeGems;
        // With gems at 0 or below, the flag stays unset, so the account can still get them after
        // the option is raised.
        if (player.Account.WasWelcomed || gems <= 0)
            return;
        player.Account.WasWelcomed = true;
        var kind = ServerTables.All.loaderMailSystem.GetMailSystemData(eMailType.GM, eMailSubType.Default)!;
        MailSender.Send(player.Server, player.Character, kind, [ItemStacks.Of(ServerTables.Constants.cashItemId, gems)]);
        // Send leaves saving to its caller here. This one save covers both the flag and the new
        // letter.
        player.Save();
    }

    /// <summary>
    /// A letter has at most one attachment, so the first stands for all. Without one, item id and
    /// count are 0.
    /// </summary>
    static MailHeader Header(Letter letter) => new()
    {
        idx = letter.Id,
        mailType = (int)letter.Type,
        mailSubType = (int)letter.SubType,
        status = letter.IsRead ? Read : Unread,
        senderName = letter.Sender,
        title = letter.Title,
        message = letter.Message,
        regDate = letter.Sent,
        expireDate = letter.Expires,
        attachedItemId = letter.Attachments.FirstOrDefault()?.itemId ?? 0,
        attachedItemCount = letter.Attachments.FirstOrDefault()?.count ?? 0,
    };

    /// <summary>
    /// Keeps the order of the request and drops ids that Letters doesn't return. Distinct matters
    /// for Take, which would otherwise give the same attachment twice: with letter 9 expired, [7,
    /// 7, 9] yields only letter 7.
    /// </summary>
    static List<Letter> FindLetters(Player player, IEnumerable<long> ids)
    {
        var letters = Letters(player).ToDictionary(letter => (long)letter.Id);
        return [.. ids.Distinct().Where(letters.ContainsKey).Select(id => letters[id])];
    }

    static SC_MailRecv Open(Player player, CS_MailRecv request)
    {
        if (FindLetters(player, [request.id]) is not [var letter])
            return new() { result = eCommonResult.InvalidArgument };
        letter.IsRead = true;
        player.Save();
        return new() { id = letter.Id };
    }

    /// <summary>Gives the player the attachments that he can take, and deletes their mails.</summary>
    static SC_MailRecvItems Take(Player player, CS_MailRecvItems request)
    {
        var letters = FindLetters(player, request.idList).FindAll(letter => letter.Attachments.Count > 0);
        if (letters.Count == 0)
            return new() { result = eCommonResult.InvalidItem };
        if (player.Server.Guilds.Of(player) is null)
        {
            // Without a guild, only mail with the contribution item is held back. The rest can
            // still be taken, and NoGuildJoined is returned only if nothing else remains.
            letters.RemoveAll(IsForMembers);
            if (letters.Count == 0)
                return new() { result = eCommonResult.NoGuildJoined };
        }
        var reply = new SC_MailRecvItems();
        var goods = new List<Item>();
        foreach (var letter in letters)
        {
            // Tests each letter together with the goods accepted so far, because all must fit at
            // once. A letter that doesn't fit stays in the box, and a later one may still fit.
            if (!Goods.Fits(player, goods.Concat(letter.Attachments)))
                continue;
            goods.AddRange(letter.Attachments);
            player.Character.Letters.Remove(letter);
            reply.idList.Add(letter.Id);
        }
        // Every letter here has an attachment, so no goods means that none fitted and no letter
        // was removed.
        if (goods.Count == 0)
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        reply.mailItemPairs = goods.ConvertAll(piece => new ItemIdCountPair(piece.itemId, piece.count));
        Goods.Give(player, SC_ItemObtain.eObtainType.MailItem, goods);
        return reply;
    }

    static bool IsForMembers(Letter letter) => letter.Attachments.Exists(static piece => piece.itemId == ServerTables.Constants.contributeItemId);

    static SC_MailDelete Delete(Player player, CS_MailDelete request)
    {
        // Mail that still holds an item is kept. The reply names only the deleted letters, which
        // may be fewer than requested.
        var empty = FindLetters(player, request.deleteList).FindAll(letter => letter.Attachments.Count == 0);
        player.Character.Letters.RemoveAll(empty.Contains);
        player.Save();
        return new() { deleteList = empty.ConvertAll(letter => (long)letter.Id) };
    }
}
