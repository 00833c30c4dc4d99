/*
 * Lets residents react to friend news and to players going online, with timed calls in between. A
 * request is answered according to the resident's temper. A player without a recorded welcome gets
 * a delayed friend request from the welcomer, and once that friendship stands, a delayed party
 * invitation follows.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Residents answer friend requests. One of them offers her friendship to a newcomer, and then a seat in her party.</summary>
static class Neighbours
{
    const string Welcomer = "Brenna";
    const double WelcomeAfter = 600, InviteAfter = 5;

    public static void Register(GameServer server)
    {
        server.Residents.On<SC_FriendNotify>((resident, news) =>
        {
            if (news.friendStatus == eFriendStatus.Requested && resident.Card.Temper != Temper.Silent)
            {
                // Silent residents were filtered out above, so every temper other than Willing
                // sends a refusal here.
                var accepts = resident.Card.Temper == Temper.Willing;
                resident.Say(new CS_FriendReply { friendType = eFriendType.Friend, targetCharGuId = news.newFriend_idx, accept = accepts }, Resident.Thinks);
            }
            else if (news.friendStatus == eFriendStatus.WeAreFriend && resident.Card.Name == Welcomer)
            {
                server.Schedule.After(InviteAfter, () => Invite(resident, server.FindPlayer(news.newFriend_idx)));
            }
        });
        server.WentOnline += player =>
        {
            // Only the id is kept for the wait. If the player has gone offline by then, FindPlayer
            // returns null and Welcome does nothing.
            var id = player.Id;
            if (player.Resident is null && !player.Character.WasWelcomed)
                server.Schedule.After(WelcomeAfter, () => Welcome(server.FindPlayer(id)));
        };
    }

    static void Welcome(Player? player)
    {
        if (player is not { Character.WasWelcomed: false } || player.Server.Residents.Find(player.ServerGroupId, Welcomer) is not { } resident)
            return;
        // Set only once the welcomer is found, so a failed search leaves the next login another
        // try. A second pending call stops at the check above.
        player.Character.WasWelcomed = true;
        player.Save();
        resident.Say(new CS_FriendRequest { friendType = eFriendType.Friend, targetCharGuId = player.Id });
    }

    static void Invite(Resident resident, Player? friend)
    {
        // The friend may have left or joined a party during the wait.
        if (friend is not null && friend.Server.Parties.Of(friend) is null)
            resident.Invite(friend);
    }
}
