using VYRShareLib;

namespace ClientTests;

public sealed class FriendServerTests : ServerTest
{
    [Fact]
    public void Friend_requests_are_validated_and_wait_for_offline_players()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bob");
        static eCommonResult Ask(ScriptedClient from, long id, eFriendType type = eFriendType.Friend) =>
            from.Ask<SC_FriendRequest>(new CS_FriendRequest { friendType = type, targetCharGuId = id }).result;

        Assert.Equal(eCommonResult.NoFriendEntity, Ask(alice, 12345));
        Assert.Equal(eCommonResult.NotFriendToMe, Ask(alice, alice.CharacterId));
        Assert.Equal(eCommonResult.InvalidFriendType, Ask(alice, bob.CharacterId, eFriendType.None));
        Assert.Equal(eCommonResult.Success, Ask(alice, bob.CharacterId));
        Assert.Equal(eCommonResult.AlreadyFriendRequest, Ask(alice, bob.CharacterId));
        Assert.Equal(eCommonResult.FriendRequested, Ask(bob, alice.CharacterId));
        Assert.Equal(eCommonResult.NoFriendRequest, alice.Ask<SC_FriendReply>(new CS_FriendReply { targetCharGuId = bob.CharacterId, accept = true }).result);

        Restart();
        bob = EnterZone("Bob");
        Assert.Equal(1, bob.Received.OfType<SC_ZoneContentsNotify>().Sum(news => news.contentsDic.GetValueOrDefault(eZoneContentsNotifyType.Friend)));
        Assert.Equal(eCommonResult.Success, bob.Ask<SC_FriendReply>(new CS_FriendReply { targetCharGuId = alice.CharacterId, accept = true }).result);
        var friend = Assert.Single(bob.Ask<SC_FriendList>(new CS_FriendList()).friendList);
        Assert.Equal(("Alice", (int)eFriendStatus.WeAreFriend, false), (friend.targetName, friend.status, friend.loggedIn));
        Assert.Equal(eCommonResult.WeAreAlreadyFriends, Ask(bob, alice.CharacterId));
    }
}
