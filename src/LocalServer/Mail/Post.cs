using VYRShareLib;

namespace LocalServer;

/// <summary>Sends mail.</summary>
public static class Post
{
    /// <summary>The caller saves the account.</summary>
    public static void Send(GameServer server, SavedCharacter to, eMailSubType kind, IEnumerable<Item> pieces) => // TODO(Mail): tell a client that is in play
        to.Letters.Add(new Letter { Id = ++to.LastLetterId, SubType = kind, Sent = server.Clock.LocalNow, Pieces = [.. pieces] });
}
