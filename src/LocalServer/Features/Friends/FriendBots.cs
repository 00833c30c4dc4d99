/*
 * Makes bots answer friend requests by their attitude, and lets one bot befriend new characters.
 * Going online schedules Welcome, which sends that bot's request. If the player accepts, the bot's
 * notice reaches AnswerNotice, which schedules Invite. Both delayed steps look up the player again
 * by id and do nothing if he is gone.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lets bots answer friend requests. The bot <see cref="Welcomer"/> also sends one to each new character.</summary>
static class FriendBots
{
    const string Welcomer = "Brenna";
    const double WelcomeAfterSeconds = 600, InviteAfterSeconds = 5;

    public static void Register(GameServer server)
    {
        server.BotPlayers.On<SC_FriendNotify>(AnswerNotice);
        server.WentOnline += player =>
        {
            var id = player.Id;
            // The callback keeps only the id, because the player may leave during the ten minutes.
            if (player.BotPlayer is null && !player.Character.WasWelcomed)
                server.Schedule.After(WelcomeAfterSeconds, () => Welcome(server.FindPlayer(id)));
        };
    }

    static void AnswerNotice(BotPlayer botPlayer, SC_FriendNotify notice)
    {
        var server = botPlayer.Player.Server;
        if (notice.friendStatus == eFriendStatus.Requested && botPlayer.Profile.Attitude != BotAttitude.Silent)
        {
            // Willing bots accept and others decline, except silent ones, which leave the request
            // open.
            var accepts = botPlayer.Profile.Attitude == BotAttitude.Willing;
            var reply = new CS_FriendReply { friendType = eFriendType.Friend, targetCharGuId = notice.newFriend_idx, accept = accepts };
            botPlayer.SendRequest(reply, BotPlayer.ReplySeconds);
        }
        else if (notice.friendStatus == eFriendStatus.WeAreFriend && botPlayer.Profile.Name == Welcomer)
        {
            server.Schedule.After(InviteAfterSeconds, () => Invite(botPlayer, server.FindPlayer(notice.newFriend_idx)));
        }
    }

    static void Welcome(Player? player)
    {
        // Tests the flag again, because several logins within ten minutes each schedule a welcome.
        if (player is null || player.Character.WasWelcomed)
            return;
        if (player.Server.BotPlayers.Find(player.ServerGroupId, Welcomer) is not { } botPlayer)
            return;
        // Set only once the bot is found, so that a later login can try again otherwise.
        player.Character.WasWelcomed = true;
        player.Save();
        botPlayer.SendRequest(new CS_FriendRequest { friendType = eFriendType.Friend, targetCharGuId = player.Id });
    }

    static void Invite(BotPlayer botPlayer, Player? friend)
    {
        if (friend is not null && friend.Server.Parties.Of(friend) is null)
            botPlayer.Invite(friend);
    }
}
