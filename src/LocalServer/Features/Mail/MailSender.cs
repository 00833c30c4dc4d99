using VYRShareLib;

namespace LocalServer;

/// <summary>Sends mail to characters. Callers that pass a <see cref="SavedCharacter"/> must save its account.</summary>
public static class MailSender
{
    /// <summary>Maximum number of stacks in a mail. The backpack needs room for all of them at once.</summary>
    const int MaxStacks = 10;

    /// <summary>Sends each item in a separate mail, or a single mail if there are no items.</summary>
    /// <param name="details">values that clients insert into the mail's text</param>
    public static void Send(GameServer server, SavedCharacter to, eMailSubType kind, IEnumerable<Item> pieces, params object[] details) =>
        Send(server, to, RowOf(kind), pieces, details);

    /// <summary>Sends items by mail and saves the account. False if nothing was sent.</summary>
    public static bool Send(GameServer server, long charGuId, eMailSubType kind, IEnumerable<Item> pieces)
    {
        List<Item> goods = [.. pieces.Where(piece => piece.count > 0)];
        if (goods.Count == 0 || server.Servers.Accounts.FindCharacter(charGuId) is not { } to)
            return false;
        Send(server, to.Character, kind, goods);
        server.Servers.Accounts.Save(to.Account);
        return true;
    }

    /// <summary>Mails items that did not fit into the backpack. If possible, adds them to an earlier mail with the same item.</summary>
    public static void SendOverflow(GameServer server, SavedCharacter to, IEnumerable<Item> pieces)
    {
        var kind = RowOf(eMailSubType.Default);
        foreach (var piece in pieces)
        {
            if (to.Letters.FindLast(sent => CanHold(server, sent, kind, piece)) is { } letter)
            {
                letter.Attachments[0].count += piece.count;
                letter.IsRead = false;
                letter.Expires = server.Clock.LocalNow.AddHours(kind.expireTime);
                Announce(server, to);
            }
            else
            {
                Send(server, to, kind, [piece]);
            }
        }
    }

    public static void Send(GameServer server, SavedCharacter to, MailSystemData kind, IEnumerable<Item> pieces, params object[] details)
    {
        // Sends a mail for each item. Without items, DefaultIfEmpty returns one null, so that a mail is still sent.
        foreach (var piece in pieces.SelectMany(SplitByLetter).DefaultIfEmpty())
        {
            Deliver(server, to, new Letter
            {
                Type = kind.type,
                SubType = kind.subType,
                Sender = kind.senderName,
                Title = kind.title,
                // A text key, followed by any details that clients insert into the text.
                Message = details.Length == 0 ? kind.content : $"{kind.content}_Detailed|{string.Join('|', details)}",
                Expires = server.Clock.LocalNow.AddHours(kind.expireTime),
                Attachments = piece is null ? [] : [piece],
            });
        }
    }

    public static void Deliver(GameServer server, SavedCharacter to, Letter letter)
    {
        to.LastLetterId++;
        letter.Id = to.LastLetterId;
        letter.Sent = server.Clock.LocalNow;
        to.Letters.Add(letter);
        Announce(server, to);
    }

    static MailSystemData RowOf(eMailSubType kind) => ServerTables.All.loaderMailSystem._mailSystemDataDict!.Values.First(row => row.subType == kind);
    static void Announce(GameServer server, SavedCharacter to) => server.FindPlayer(to.Info.id)?.Announce(eZoneContentsNotifyType.Mail, count: 1);
    static long MostInLetter(Item piece) => piece.Row.IsCurrency ? long.MaxValue : piece.Row.MostInStack * MaxStacks;

    /// <summary>Whether an item can be added to the attachment of an earlier mail.</summary>
    static bool CanHold(GameServer server, Letter letter, MailSystemData kind, Item piece)
    {
        if (letter.Type != kind.type || letter.SubType != kind.subType || letter.Expires <= server.Clock.LocalNow)
            return false;
        if (letter.Attachments is not [var held] || held.itemId != piece.itemId)
            return false;
        return held.IsMergeable(server) && piece.IsMergeable(server) && held.count + piece.count <= MostInLetter(piece);
    }

    /// <summary>Splits an item whose count is too large for one mail.</summary>
    static IEnumerable<Item> SplitByLetter(Item piece)
    {
        var most = MostInLetter(piece);
        for (var left = piece.count; left > 0; left -= most)
            yield return piece.Piece(Math.Min(left, most));
    }
}
