using VYRShareLib;

namespace LocalServer;

// One request serves the map of the world, dungeons and sieges; each feature answers its own way.
public sealed partial class Travel
{
    readonly Dictionary<eZoneMoveType, Func<Player, int, eCommonResult>> _moves = [];

    /// <summary>Has <see cref="CS_Zone_Move"/> of a type answered. After a success the client leaves by itself: call <see cref="Expect"/>.</summary>
    public void OnMove(eZoneMoveType type, Func<Player, int, eCommonResult> answer) => _moves.Add(type, answer);

    internal SC_Zone_Move Move(Player player, CS_Zone_Move request)
    {
        if (_moves.TryGetValue(request.moveType, out var answer))
            return new SC_Zone_Move { result = answer(player, request.typeValue) };
        server.Servers.Log.Error($"No feature of the server has registered the zone move {request.moveType}");
        return new SC_Zone_Move { result = eCommonResult.NotFoundZoneMoveType };
    }
}
