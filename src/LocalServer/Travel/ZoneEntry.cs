using VYRShareLib;

namespace LocalServer;

/// <summary>Handles the requests with which a client enters, loads and leaves a zone.</summary>
static class ZoneEntry
{
    const double SaveEverySeconds = 30;

    public static void Register(GameServer server)
    {
        server.On<CS_ZoneEnter, SC_ZoneEnter>(Enter);
        server.On<CS_ZoneMySpawnInfo, SC_ZoneMySpawnInfo>(DescribePosition);
        server.On<CS_ZoneLoadingFinish>(FinishLoading);
        server.On<CS_ZoneLeave, SC_ZoneLeave>(Leave);
        server.InZone<CS_Zone_Move, SC_Zone_Move>(server.Travel.Move);
        server.InZone<CS_FollowMove, SC_FollowMove>(server.Travel.Follow);
        server.On<CS_ZoneActorCheck, SC_ZoneActorCheck>((player, _) => new SC_ZoneActorCheck
        {
            zoneId = player.Session!.ZoneId,
            isDead = player.IsInZone ? player.Actor.IsDead : player.Session.Character?.Info.curHP == 0,
        });
        // Always rejects this request, because only a developer's cheat sends it, to enter any zone.
        server.On<CS_LobbySelectZone, SC_LobbySelectZone>((_, _) => new SC_LobbySelectZone { result = eCommonResult.InvalidZone });
        server.Schedule.Every(SaveEverySeconds, () => SavePlayers(server));
    }

    static SC_ZoneEnter Enter(Player player, CS_ZoneEnter request) => player.Session!.Character is null
        ? new SC_ZoneEnter { result = eCommonResult.FailEnterZoneNotFoundSession }
        : player.Server.Travel.Enter(player);

    static SC_ZoneMySpawnInfo DescribePosition(Player player, CS_ZoneMySpawnInfo request)
    {
        // Puts the player back into the zone if the connection was lost during loading.
        var isLoading = TryResumeLoading(player);
        return isLoading
            ? new SC_ZoneMySpawnInfo { myPosition = player.Actor.Spot }
            : new SC_ZoneMySpawnInfo { result = eCommonResult.InvalidZone };
    }

    /// <summary>Resumes loading after a lost connection. False if the player is in no zone.</summary>
    static bool TryResumeLoading(Player player)
    {
        if (!player.IsInZone && player.Session is { Character: not null, Destination: { } place } session && place.ZoneId == session.ZoneId)
            player.Server.Travel.Enter(player);
        return player.IsInZone;
    }

    static void FinishLoading(Player player, CS_ZoneLoadingFinish request)
    {
        var isLoading = TryResumeLoading(player);
        if (!isLoading)
        {
            player.Send(new SC_ZoneLoadingFinish { result = eCommonResult.InvalidZone });
            return;
        }
        if (player.Zone.Instance?.EndedBefore(player) == true)
        {
            // The client tells the player that the dungeon has ended, and leaves it.
            player.Send(new SC_ZoneLoadingFinish { result = eCommonResult.AlreadyDisposeZone });
            return;
        }
        var version = player.Zone.Ground.Version;
        var result = request.navmeshVersion == version ? eCommonResult.Success : eCommonResult.NotMatchNavmeshVersion;
        player.Send(new SC_ZoneLoadingFinish { result = result, value = version });
        // Spawns the player even if the navmesh version is wrong. Otherwise, loading would never end.
        player.Server.Travel.Spawn(player);
    }

    static SC_ZoneLeave Leave(Player player, CS_ZoneLeave request)
    {
        if (player.Session!.Character is not { } character)
            return new SC_ZoneLeave { result = eCommonResult.SelectedCharacterNotFound };
        player.Server.Travel.Leave(player, request.zoneChangeType);
        return new SC_ZoneLeave { zoneChangeType = request.zoneChangeType, charGuid = character.Info.id, zoneId = character.Info.lastZoneId };
    }

    static void SavePlayers(GameServer server)
    {
        foreach (var player in server.Players)
        {
            if (player is not { IsInZone: true, BotPlayer: null })
                continue;
            // Updates the logout time regularly, because a crashed game cannot save it.
            player.Character.Info.lastLogout = server.Clock.LocalNow;
            player.Save();
        }
    }
}
