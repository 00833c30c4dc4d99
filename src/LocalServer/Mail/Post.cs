using VYRShareLib;

namespace LocalServer;

/// <summary>Sends mail, to characters in play or not. The caller saves the account.</summary>
public static class Post
{
    /// <summary>So that every letter can be emptied into a bag that has some room.</summary>
    const int MostStacks = 10;

    /// <summary>Sends a letter for each piece, or one without goods.</summary>
    /// <param name="details">What the text names: the quest (EpicQuest); the victim and the amount (PKReward); the victim, item and count (PKItemReward).</param>
    public static void Send(GameServer server, SavedCharacter to, eMailSubType kind, IEnumerable<Item> pieces, params object[] details) =>
        Send(server, to, ServerTables.All.loaderMailSystem._mailSystemDataDict!.Values.First(row => row.subType == kind), pieces, details);

    public static void Send(GameServer server, SavedCharacter to, MailSystemData kind, IEnumerable<Item> pieces, params object[] details)
    {
        foreach (var piece in pieces.SelectMany(Parcels).DefaultIfEmpty())
        {
            Deliver(server, to, new Letter
            {
                Type = kind.type,
                SubType = kind.subType,
                Sender = kind.senderName,
                Title = kind.title,
                Message = details.Length == 0 ? kind.content : $"{kind.content}_Detailed|{string.Join('|', details)}",
                Expires = server.Clock.LocalNow.AddHours(kind.expireTime),
                Pieces = piece is null ? [] : [piece],
            });
        }
    }

    public static void Deliver(GameServer server, SavedCharacter to, Letter letter)
    {
        (letter.Id, letter.Sent) = (++to.LastLetterId, server.Clock.LocalNow);
        to.Letters.Add(letter);
        server.FindPlayer(to.Info.id)?.Announce(eZoneContentsNotifyType.Mail, 1);
    }

    static IEnumerable<Item> Parcels(Item piece)
    {
        var most = piece.Row.IsCurrency ? piece.count : piece.Row.MostInStack * MostStacks;
        for (var left = piece.count; left > 0; left -= most) yield return piece.Piece(Math.Min(left, most));
    }
}
