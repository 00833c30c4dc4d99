using VYRShareLib;

namespace LocalServer;

/// <summary>Stores the manors of all server groups, changes their owners, and checks who may enter.</summary>
public sealed partial class Manors
{
    readonly GameServer _server;
    readonly Documents<SavedManor> _manors;

    public Manors(GameServer server)
    {
        _server = server;
        _manors = server.Servers.Store.Open("manor", ManorJson.Default.SavedManor, manor => $"{manor.ServerGroupId}/{manor.Id}");
        Rivals = new ManorBots(server);
        server.World.Entering += (player, reply) =>
        {
            if (In(player.Zone) is { } manor)
                reply.manorInfo = Describe(manor);
        };
        server.World.Spawned += player => SendOutIntruders(In(player.Zone));
        server.Guilds.Left += (guild, _) => SendOutIntruders(HeldBy(guild) ?? Find(guild.ServerGroupId, guild.Record.manorEntryId));
        RegisterApplications();
        RegisterWeek();
    }

    public ManorBots Rivals { get; }

    public IEnumerable<SavedManor> All => _server.Servers.Options.Groups.SelectMany(group => On(group.id));

    Guilds Guilds => _server.Guilds;

    public IEnumerable<SavedManor> On(int serverGroupId) =>
        ServerTables.All.loaderZoneSetting.GetAllManorDatas().Select(row => Find(serverGroupId, row.id)).OfType<SavedManor>();

    /// <summary>Returns the manor, and creates its record if missing. Null if unknown, disabled or damaged on disk.</summary>
    public SavedManor? Find(int serverGroupId, int manorId)
    {
        var key = $"{serverGroupId}/{manorId}";
        var row = ServerTables.All.loaderZoneSetting.GetManorDataByManorId(manorId);
        if (row is null || row.isEnable == 0 || _manors.IsDamaged(key))
            return null;
        if (_manors.Find(key) is null)
            Save(new SavedManor { ServerGroupId = serverGroupId, Id = manorId });
        return _manors.Find(key);
    }

    /// <summary>Returns the zone's manor; null if it has none.</summary>
    public SavedManor? In(Zone zone) => zone.Row.GetManorData() is { } row ? Find(zone.ServerGroupId, row.id) : null;

    public SavedGuild? OwnerOf(SavedManor manor) => manor.OwnerId == 0 ? null : Guilds.Find(manor.OwnerId);
    public SavedManor? HeldBy(SavedGuild guild) => On(guild.ServerGroupId).FirstOrDefault(manor => manor.OwnerId == guild.Id);
    public void Save(SavedManor manor) => _manors.Save(manor);

    /// <summary>Gives the manor and its gold to a new owner, resets the tax rate, and sends out players without access.</summary>
    /// <param name="guild">null to leave the manor without an owner</param>
    public void Grant(SavedManor manor, SavedGuild? guild)
    {
        var former = OwnerOf(manor);
        if (former == guild)
            return;
        manor.OwnerId = guild?.Id ?? 0;
        manor.TaxRate = guild is null ? 0 : manor.Row.defaultTaxRate;
        manor.Shares = [];
        Save(manor);
        if (former is not null)
            SetManor(former, owned: null);
        if (guild is not null)
            SetManor(guild, new Manor { manorId = manor.Id, zoneId = manor.Row.zoneId, guildId = guild.Id, takeDate = _server.Clock.LocalNow });
        SendOutIntruders(manor);
    }

    public Manor Describe(SavedManor manor)
    {
        var owner = OwnerOf(manor) is { } guild ? Guilds.Describe(guild) : null;
        return new Manor
        {
            manorId = manor.Id,
            zoneId = manor.Row.zoneId,
            accumGold = manor.Gold,
            taxRate = manor.TaxRate,
            // Sends BlindState to make clients hide how many goods the guilds have delivered.
            battleState = IsBlind ? BlindState : (short)0,
            isWar = manor.Battle is not null,
            guildId = owner?.id ?? 0,
            guildName = owner?.name,
            emblemId = owner?.emblemId ?? 0,
            guildMasterName = owner?.masterName,
            guildMasterCharGuId = owner?.masterCharGuId ?? 0,
            takeDate = owner?.manorInfo?.takeDate ?? default,
        };
    }

    /// <summary>Sends a member of the owning guild into the manor. Fails during a battle.</summary>
    internal eCommonResult EnterAsOwner(Player player, ManorData row)
    {
        if (Find(player.ServerGroupId, row.id) is not { } manor)
            return eCommonResult.InvalidManorData;
        if (manor.Battle is not null)
            return eCommonResult.CanNotEnterDuringManorScramble;
        if (!Admits(manor, player))
            return eCommonResult.NotManorOwnerGuild;
        var refusal = DungeonEntry.Check(player, ServerTables.All.GetZoneSettingData(row.zoneId)!);
        if (refusal != eCommonResult.Success)
            return refusal;
        Travel.SetDestination(player, Place.AtSpawner(row.zoneId, row.ownerSpawnerId));
        return eCommonResult.Success;
    }

    /// <summary>Sends a player into his guild's battle for the manor, and removes him from his party.</summary>
    /// <param name="steward">the manor's NPC to whom the player talks</param>
    internal eCommonResult EnterBattle(Player player, Actor steward)
    {
        var manor = Find(player.ServerGroupId, steward.Ai.GetNpcTypeValue());
        if (manor?.Battle is not { } battle || battle.IsDecided || !Admits(manor, player))
            return eCommonResult.NotManorScrambleEntryGuild;
        var refusal = Travel.Check(player, battle.Zone.Id);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Removes the player from his party. He can form a new party in the battle.
        _server.Parties.Remove(player);
        // Prevents the player from being sent out of the battle when he spawns.
        battle.EnteredEarly.Remove(player.Id);
        Travel.SetDestination(player, battle.PostOf(player.Actor));
        return eCommonResult.Success;
    }

    /// <summary>Returns an error if the zone belongs to a manor that does not admit the player.</summary>
    internal eCommonResult Check(Player player, Zone zone) => In(zone) is { } manor && !Admits(manor, player) ? eCommonResult.NotManorOwnerGuild : eCommonResult.Success;

    bool Admits(SavedManor manor, Player player)
    {
        if (Guilds.Of(player) is not { } guild)
            return false;
        return manor.Battle is null ? manor.OwnerId == guild.Id : manor.Battle.Has(guild.Id);
    }

    void SendOutIntruders(SavedManor? manor)
    {
        if (manor is not null)
            SendOut(manor, player => !Admits(manor, player));
    }

    void SendOutAll(SavedManor manor) => SendOut(manor, _ => true);

    void SendOut(SavedManor manor, Func<Player, bool> mustLeave)
    {
        var inside = _server.PlayersOn(manor.ServerGroupId).Where(player => player.IsInWorld && player.Zone.Id == manor.Row.zoneId);
        foreach (var player in inside.Where(mustLeave).ToArray())
            _server.Travel.SendOut(player, eZoneChangeType.ManorForceMove);
    }

    void SetManor(SavedGuild guild, Manor? owned)
    {
        guild.Record.manorInfo = owned;
        Guilds.Update(guild);
        Guilds.RefreshMembers(guild);
    }
}
