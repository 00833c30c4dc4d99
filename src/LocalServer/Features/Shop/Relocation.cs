/*
 * Answers the requests around a paid move to another server group: one shows the groups and what
 * stands in the way, one tests a name, and one makes the move. Check reuses the methods behind the
 * first two, because the state may have changed since the client asked. Move charges only after
 * Check succeeds, takes the player out of the world, rewrites group, name and position, saves, and
 * closes the session. Other features add their own obstacles through the server's
 * TransferObstacles, as Register does here for guild membership.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Moves a character to another server group. The player buys this transfer in the cash shop.</summary>
static class Relocation
{
    static MigrationConfigConstant Rules => ServerTables.All.loaderMigrationData.configConstant!;

    public static void Register(GameServer server)
    {
        server.InZone<CS_MigrationInfo, SC_MigrationInfo>((player, request) => Product(request.bmType, request.bmId) is null
            ? new() { result = eCommonResult.InvalidBMProduct }
            : new() { myServerGroupId = player.ServerGroupId, serverInfoList = Groups(player), disableConditionList = Obstacles(player) });
        server.InZone<CS_MigrationNameCheck, SC_MigrationNameCheck>((player, request) =>
            new() { result = CheckName(player, request.selectServerGroupId, request.charName) });
        server.InZone<CS_MigrationRequest>(Move);
        server.TransferObstacles[eMigrationCondition.Guild] = player => server.Guilds.Of(player) is not null;
    }

    /// <summary>
    /// Null stands for an unknown product as well as for one of another kind, so the id of an
    /// ordinary cash shop product cannot be used to request a transfer.
    /// </summary>
    static BMData? Product(int type, int id) => ServerTables.All.loaderBMData.GetBMData(type, id) is { obtainType: eBMObtainType.Migration } row ? row : null;

    static List<MigrationServerInfo> Groups(Player player) => player.Servers.Options.Groups.ConvertAll(group => new MigrationServerInfo
    {
        serverGroupId = group.id,
        name = group.name,
        state = TakesIn(player, group) ? eMigrationServerState.Enable : eMigrationServerState.Disable,
        charSlotCount = player.Account.CharactersOn(group.id).Count(),
        maxCharSlotCount = player.Servers.Options.CharacterSlots,
        customConfig = (short)group.customConfig,
    });

    static bool TakesIn(Player player, ServerGroupInfo group)
    {
        // The character's own group is never a target, nor is one that is not open or has a custom
        // configuration.
        if (group.id == player.ServerGroupId || group.state != eServerState.Open || (eServerCustomConfig)group.customConfig != eServerCustomConfig.None)
            return false;
        var row = ServerTables.All.loaderMigrationData.GetMigrationData(group.id);
        if (row is null || row.isEnable == 0)
            return false;
        // Counts the relocated characters of all accounts in the target group afresh on each call,
        // so no separate counter has to be kept in step. With a maxCount of 100, a group that has
        // 99 still takes one more.
        var relocated = player.Servers.Accounts.All.SelectMany(account => account.CharactersOn(group.id)).Count(character => character.HasRelocated);
        return relocated < row.maxCount;
    }

    /// <summary>
    /// Collects every obstacle instead of stopping at the first, because the client gets the whole
    /// list. For the move itself, one entry is enough to refuse.
    /// </summary>
    static HashSet<eMigrationCondition> Obstacles(Player player)
    {
        var character = player.Character;
        // Worn items count as well as those in the backpack, so equipping an item does not hide it
        // from the limits below. Items whose row is not tradable are left out.
        var tradable = character.Backpack.Concat(character.Equipment).Select(item => item.Row).Where(row => row.isTrade).ToList();
        HashSet<eMigrationCondition> found = [];
        if (MailBox.Letters(player).Exists(letter => letter.Attachments.Count > 0))
            found.Add(eMigrationCondition.Mail);
        // The limit is the number still allowed: with a limit of 2, two tradable weapons pass and
        // a third becomes an obstacle. Armor and accessories work the same way.
        if (tradable.Count(row => row.IsWeapon()) > Rules.enableTradeWeaponLimitCount)
            found.Add(eMigrationCondition.TradeWeapon);
        if (tradable.Count(row => row.IsArmor()) > Rules.enableTradeArmorLimitCount)
            found.Add(eMigrationCondition.TradeArmor);
        if (tradable.Count(row => row.IsAccessory()) > Rules.enableTradeAccessoryLimitCount)
            found.Add(eMigrationCondition.TradeAccessory);
        if (character.LostItems.Count > 0)
            found.Add(eMigrationCondition.PKDropBag);
        found.UnionWith(player.Server.TransferObstacles.Where(obstacle => obstacle.Value(player)).Select(obstacle => obstacle.Key));
        return found;
    }

    /// <summary>
    /// The order matters: the search for a taken name gets only names that have passed IsValid. The
    /// search covers the target group, not the player's present one.
    /// </summary>
    static eCommonResult CheckName(Player player, int groupId, string? name) =>
        !CharacterNames.IsValid(name) ? eCommonResult.InvalidName
        : CharacterNames.IsTaken(player, groupId, name!) ? eCommonResult.MigrationCharNameExist
        : eCommonResult.Success;

    static eCommonResult Check(Player player, CS_MigrationRequest request, BMData? product)
    {
        // Move uses the product without a null test after success, so it depends on this call to
        // refuse a missing product.
        var refusal = CashShop.Check(player, product, count: 1);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Builds the group list again and requires the state Enable, so the request passes the
        // same tests as the list shown to the client. An unknown group id finds nothing and is
        // refused here too.
        if (Groups(player).Find(group => group.serverGroupId == request.selectServerGroupId) is not { state: eMigrationServerState.Enable } target)
            return eCommonResult.CannotMigrationServer;
        if (target.charSlotCount >= target.maxCharSlotCount)
            return eCommonResult.NotEnoughSpaceCharSlot;
        if (Obstacles(player).Count > 0 || !ServerTables.All.loaderZoneSetting.IsTownArea(player.Zone.Id, player.Actor.Position))
            return eCommonResult.InvalidMigrationRequest;
        return CheckName(player, target.serverGroupId, request.charName);
    }

    /// <summary>Charges for the move, renames the character, moves it to the requested server group, and ends the session.</summary>
    static void Move(Player player, CS_MigrationRequest request)
    {
        var product = Product(request.bmType, request.bmId);
        var result = Check(player, request, product);
        // The charge is the last step that can refuse. Everything after it must go through,
        // because nothing below gives the price back.
        if (result == eCommonResult.Success)
            result = CashShop.Charge(player, product!, count: 1);
        player.Send(new SC_MigrationRequest { result = result });
        if (result != eCommonResult.Success)
            return;
        var character = player.Character;
        var arrival = Place.AtSpawner(Rules.migrationZoneId, Rules.migrationSpawnerId);
        player.Server.Travel.Leave(player, eZoneChangeType.GoLobby);
        // Withdraws the guild application, because the player could not do so from the new server group.
        if (player.Server.Guilds.FindByRosterEntry(player.Id) is { } guild)
            GuildJoining.Withdraw(player, guild).MustSucceed();
        player.Account.LastServerGroupId = request.selectServerGroupId;
        // These changes stay together before the one Save below, so that the character is stored
        // with its new group, name and position at once.
        character.ServerGroupId = request.selectServerGroupId;
        character.Info.name = request.charName;
        character.HasRelocated = true;
        // Sets the new position only after Leave, because Leave saves the old position.
        character.Info.lastZoneId = (short)arrival.ZoneId;
        character.Info.lastPositionX = arrival.Position.X;
        character.Info.lastPositionZ = arrival.Position.Z;
        player.Save();
        // Must be sent before the session ends and the connection closes, or the client would not
        // learn the reason.
        player.Send(new SC_ErrorMessage { errorCode = eCommonResult.MigrationClosing });
        player.Servers.Keys.End(player.Session!);
        player.Close();
    }
}
