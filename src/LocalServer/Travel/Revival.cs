/*
 * Answers a dead player's respawn request by choosing a place and passing it to Travel.To. A
 * player who pays with a scroll or currency revives where it lies, and otherwise goes to a camp
 * free of charge. A failed payment therefore only changes the place and is not reported to the
 * client.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Revives dead players. Never sends an error, because that would restart the client.</summary>
static class Revival
{
    public static void Register(GameServer server) => server.InZone<CS_ZoneReSpawn>(Revive);

    static void Revive(Player player, CS_ZoneReSpawn request)
    {
        var actor = player.Actor;
        var travel = player.Server.Travel;
        if (!actor.IsSpawned || actor.State == eCharacterState.Flight)
            return;
        if (!actor.IsDead)
        {
            // The player is already alive. Sends a spawn message anyway, to close the client's death popup.
            travel.To(player, Place.Of(actor), eSpawnType.UserSpotSpawn);
            return;
        }
        var hasPaid = TryPay(player, request);
        if (hasPaid)
            travel.To(player, Place.Of(actor), request.spawnType);
        else
            travel.To(player, CampOf(player), eSpawnType.UserSpotSpawn);
    }

    /// <summary>
    /// The first case bypasses Place.CampOf, and with it the registered respawn rules and the
    /// nearest spawner.
    /// </summary>
    static Place CampOf(Player player) => InstanceQuests.HasFinishedTutorial(player.Character)
        ? Place.AtSpawner(ServerTables.Constants.newCharacterStartZoneID)
        : Place.CampOf(player.Actor);

    /// <summary>
    /// The zone is tested before Goods.Take, so no currency is taken outside a world boss raid.
    /// Spawn types not listed here cost nothing and lead to the camp.
    /// </summary>
    static bool TryPay(Player player, CS_ZoneReSpawn request) => request.spawnType switch
    {
        eSpawnType.ReviveScrollSpawn => Goods.UseUp(player, request.revivalScroll_mId, eItemType.revivalScroll),
        eSpawnType.ReviveSpawnByCurrency => player.Zone.Row.IsWorldBossRaidDungeon()
            && Goods.Take(player, ServerTables.Constants.WorldBossRevivalCashType, ServerTables.Constants.WorldBossRevivalCashValue) == eCommonResult.Success,
        _ => false,
    };
}
