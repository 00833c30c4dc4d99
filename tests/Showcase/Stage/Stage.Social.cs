using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Adds a bot to the hero's party. Forms a party first if the hero has none.</summary>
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

    /// <summary>Sends a bot a friend request from the hero, or lists it as an enemy.</summary>
    [Step("regard")]
    public void Regard(string name, eFriendType type) => VYRClient.CommunityManager.Instance.RequestFriend(type, name, Find(name).Player.Id);

    [Step("bot says")]
    public void BotSays(string name, string text, eChatType channel = eChatType.Normal) =>
        Tell(name, new CS_Chat { type = channel, chat = Spoken(text), targetName = channel == eChatType.Whisper ? Player.Name : null });
}
