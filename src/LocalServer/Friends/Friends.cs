using VYRShareLib;

namespace LocalServer;

/// <summary>Friends, enemies and blocked characters.</summary>
static class Friends
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_FriendList, SC_FriendList>((_, request) => new() { friendType = request.friendType, friendStatus = request.friendStatus }); // TODO(Friends)
    }
}
