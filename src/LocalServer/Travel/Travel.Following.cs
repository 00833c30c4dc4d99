using VYRShareLib;

namespace LocalServer;

// One request leads to a guild's raid, a party's dungeon, an enemy or a member of the guild; each feature answers its own way.
public sealed partial class Travel
{
    readonly Dictionary<eFollowType, Func<Player, CS_FollowMove, eCommonResult>> _follows = [];

    /// <summary>Has <see cref="CS_FollowMove"/> of a type answered. After a success the client leaves by itself: call <see cref="Expect"/>.</summary>
    public void OnFollow(eFollowType type, Func<Player, CS_FollowMove, eCommonResult> answer) => _follows.Add(type, answer);

    internal SC_FollowMove Follow(Player player, CS_FollowMove request)
    {
        var reply = new SC_FollowMove { followType = request.followType, channelId = SessionKeys.ChannelId, result = eCommonResult.InvalidArgument };
        if (_follows.TryGetValue(request.followType, out var answer))
            reply.result = answer(player, request);
        else server.Servers.Log.Error($"No feature of the server has registered the following {request.followType}");
        reply.zoneId = player.Session!.Destination?.ZoneId ?? 0;
        return reply;
    }
}
