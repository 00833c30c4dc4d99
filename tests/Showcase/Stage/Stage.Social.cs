using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Puts a bot into the hero's party, which is founded if there is none.</summary>
    [Step("companion")]
    public void Companion(string name) => Run(() =>
    {
        if (Server.Parties.Of(Player) is null)
            Server.Parties.FormParty(Player);
        Server.Parties.Add(Server.Parties.Of(Player)!, Find(name).Player);
    });

    [Step("bot invites")]
    public void BotInvites(string name) => Run(() => Find(name).Invite(Player));

    [Step("bot befriends")]
    public void BotBefriends(string name) => Tell(name, new CS_FriendRequest { friendType = eFriendType.Friend, targetCharGuId = Player.Id });

    /// <summary>The hero asks a bot to be a friend, or lists it as an enemy.</summary>
    [Step("regard")]
    public void Regard(string name, eFriendType type) => VYRClient.CommunityManager.Instance.RequestFriend(type, name, Find(name).Player.Id);

    [Step("bot says")]
    public void BotSays(string name, string text, eChatType channel = eChatType.Normal) =>
        Tell(name, new CS_Chat { type = channel, chat = Spoken(text), targetName = channel == eChatType.Whisper ? Player.Name : null });
}
