using VYRShareLib;

namespace LocalServer;

/// <summary>Stores the castles of all server groups, and changes their owners.</summary>
public sealed class Castles
{
    /// <summary>The bot guild that owns the first castle until another guild wins it.</summary>
    const string FirstOwner = "Wardens";

    readonly GameServer _server;
    readonly Documents<SavedCastle> _castles;

    public Castles(GameServer server)
    {
        _server = server;
        _castles = server.Servers.Store.Open("castle", CastleJson.Default.SavedCastle, castle => $"{castle.ServerGroupId}/{castle.Id}");
        server.InZone<CS_CastleInfo, SC_CastleInfo>((player, _) => new() { castleList = [.. On(player.ServerGroupId).Select(Describe)] });
        server.BotPlayers.MovedIn += group => GrantToFirstOwner(group.id);
    }

    public IEnumerable<SavedCastle> All => _server.Servers.Options.Groups.SelectMany(group => On(group.id));

    public IEnumerable<SavedCastle> On(int serverGroupId) =>
        ServerTables.All.loaderSiegeWarfare._siegeWarfareDict!.Keys.Select(id => Find(serverGroupId, id)).OfType<SavedCastle>();

    /// <summary>Returns the saved castle, or creates it. Null if the id is unknown or the saved data is damaged.</summary>
    public SavedCastle? Find(int serverGroupId, long castleId)
    {
        var key = $"{serverGroupId}/{castleId}";
        if (castleId is < 1 or > int.MaxValue || ServerTables.All.GetCastleWarfareTable((int)castleId) is null || _castles.IsDamaged(key))
            return null;
        if (_castles.Find(key) is null)
            Save(new SavedCastle { ServerGroupId = serverGroupId, Record = { Id = (int)castleId } });
        return _castles.Find(key);
    }

    public SavedCastle? In(Zone zone) => zone.Row.GetSiegeWareTable() is { } row ? Find(zone.ServerGroupId, row.Id) : null;

    /// <summary>Returns the guild that owns the castle. Null if there is none, or if it was dissolved.</summary>
    public SavedGuild? OwnerOf(SavedCastle castle) => castle.Record.guildId == 0 ? null : _server.Guilds.Find(castle.Record.guildId);

    public SavedCastle? HeldBy(SavedGuild guild) => On(guild.ServerGroupId).FirstOrDefault(castle => castle.Record.guildId == guild.Id);

    public void Save(SavedCastle castle) => _castles.Save(castle);

    /// <summary>Sends a message to players of the castle's server group, except in the tutorial.</summary>
    public void Tell(SavedCastle castle, IPacket message, Player? except = null)
    {
        foreach (var player in _server.PlayersOn(castle.ServerGroupId).Where(player => player.IsInWorld && !player.Zone.Row.isTutorial && player != except))
            player.Send(message);
    }

    /// <summary>Gives the castle and its collected tax to a guild. Resets the tax rate and the shop's history.</summary>
    public void Grant(SavedCastle castle, SavedGuild guild)
    {
        if (castle.Record.guildId == guild.Id)
            return;
        if (OwnerOf(castle) is { } former)
            SetCastle(former, castleId: 0);
        castle.Record.guildId = guild.Id;
        castle.Record.taxRate = castle.Row.defaultTaxRate;
        castle.Receipts.Clear();
        Save(castle);
        SetCastle(guild, castle.Id);
    }

    /// <summary>Takes the castle from a guild that is being dissolved. The guild's master gets the collected tax by mail.</summary>
    public void Leave(SavedGuild guild)
    {
        if (HeldBy(guild) is not { } castle)
            return;
        var record = castle.Record;
        var own = guild.Record;
        // Moves the castle's tax to the guild, whose master gets it by mail when he dissolves the guild.
        own.castleTaxGold += record.accumGold;
        own.castleTaxCash += record.accumCash;
        record.accumGold = 0;
        record.accumCash = 0;
        record.guildId = 0;
        Save(castle);
        Tell(castle, new SC_CastleInfo { castleList = [Describe(castle)] });
    }

    /// <summary>Updates the owner's data in the castle's record, and returns this record for clients.</summary>
    public Castle Describe(SavedCastle castle)
    {
        var record = castle.Record;
        var owner = OwnerOf(castle) is { } guild ? _server.Guilds.Describe(guild) : null;
        record.guildId = owner?.id ?? 0;
        record.emblem = (int)(owner?.emblemId ?? 0);
        record.ownerGuildName = owner?.name;
        record.ownerGuildMasterName = owner?.masterName;
        record.ownerGuildMasterCharGuId = owner?.masterCharGuId ?? 0;
        if (owner is null)
            record.taxRate = 0;
        return record;
    }

    void GrantToFirstOwner(int serverGroupId)
    {
        var castle = On(serverGroupId).FirstOrDefault();
        var guild = _server.Guilds.Find(serverGroupId, FirstOwner);
        if (castle is null || guild is null)
            return;
        var wasNeverHeld = castle.Record.guildId == 0 && castle.LastBattle == default;
        if (wasNeverHeld && GuildBots.IsBot(_server, guild.Record.masterCharGuId))
            Grant(castle, guild);
    }

    void SetCastle(SavedGuild guild, int castleId)
    {
        guild.Record.ownerCastleId = castleId;
        _server.Guilds.Update(guild);
    }
}
