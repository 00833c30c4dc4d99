using VYRShareLib;

namespace LocalServer;

// CS_Zone_Move and CS_FollowMove serve several features. Each feature registers handlers for its own types.
public sealed partial class Travel
{
    readonly Dictionary<eZoneMoveType, Func<Player, int, eCommonResult>> _moves = [];
    readonly Dictionary<eFollowType, Func<Player, CS_FollowMove, eCommonResult>> _follows = [];

    /// <summary>Registers a handler for a type of <see cref="CS_Zone_Move"/>. The handler must call <see cref="SetDestination"/> before it returns Success.</summary>
    public void OnMove(eZoneMoveType type, Func<Player, int, eCommonResult> handle) => _moves.Add(type, handle);

    internal SC_Zone_Move Move(Player player, CS_Zone_Move request)
    {
        if (_moves.TryGetValue(request.moveType, out var handle))
            return new SC_Zone_Move { result = handle(player, request.typeValue) };
        server.Servers.Log.Error($"No feature has registered a handler for the zone move {request.moveType}");
        return new SC_Zone_Move { result = eCommonResult.NotFoundZoneMoveType };
    }

    /// <summary>Registers a handler for a type of <see cref="CS_FollowMove"/>. The handler must call <see cref="SetDestination"/> before it returns Success.</summary>
    public void OnFollow(eFollowType type, Func<Player, CS_FollowMove, eCommonResult> handle) => _follows.Add(type, handle);

    internal SC_FollowMove Follow(Player player, CS_FollowMove request)
    {
        var reply = new SC_FollowMove { followType = request.followType, channelId = SessionKeys.ChannelId, result = eCommonResult.InvalidArgument };
        if (_follows.TryGetValue(request.followType, out var handle))
            reply.result = handle(player, request);
        else
            server.Servers.Log.Error($"No feature has registered a handler for the follow type {request.followType}");
        reply.zoneId = player.Session!.Destination?.ZoneId ?? 0;
        return reply;
    }
}
