using VYRShareLib;

namespace LocalServer;

/// <summary>Controls the bot guilds that own, apply for and fight for manors.</summary>
public sealed class ManorBots
{
    const int FightersOfTeam = 5, FirstOwnersManor = 2, GoodsAtOnce = 5;
    const string FirstOwner = "Thorns";
    const double DeliveryIntervalSeconds = 20;
    const float Sight = 12;

    /// <summary>Bot guilds that apply for manors, and the number of goods that each delivers.</summary>
    static readonly (string Guild, int ManorId, long Goods)[] Applicants = [("Larks", 1, 20), ("Embers", 1, 35), ("Harbor", 2, 15), ("Barrow", 2, 25)];

    readonly GameServer _server;
    readonly Dictionary<SavedManor, double> _nextDeliveryAt = [];
    readonly Dictionary<ManorBattle, List<BotPlayer>> _fighters = [];

    public ManorBots(GameServer server)
    {
        _server = server;
        server.BotPlayers.MovedIn += group => GrantToFirstOwner(group.id);
    }

    /// <summary>Whether bots deliver goods and join battles by themselves. Scripts turn this off to control the bots.</summary>
    public bool ActAlone { get; set; } = true;

    /// <summary>Sends bots of each team to the battle. Later calls do nothing until <see cref="Dismiss"/> runs.</summary>
    public void Muster(ManorBattle battle)
    {
        if (!_fighters.ContainsKey(battle))
            _fighters[battle] = [.. battle.Teams.SelectMany(team => _server.GuildBots.SendFighters([team.Guild], FightersOfTeam, battle.PostOf(team)))];
    }

    internal void Tick(SavedManor manor)
    {
        var mayAct = ActAlone && _server.Servers.Options.HasBots;
        if (mayAct && _server.PlayersOn(manor.ServerGroupId).Any(player => player.BotPlayer is null))
        {
            if (manor.Battle is { Zone.IsRunning: true, IsDecided: false } running)
                Muster(running);
            if (_server.Manors.ApplicationPhase is not null && _server.Clock.Seconds >= _nextDeliveryAt.GetValueOrDefault(manor))
                ApplyOrDeliverGoods(manor);
        }
        // Controls the bots even if ActAlone is false, because a script may have sent them to the battle.
        if (manor.Battle is not { Zone.IsRunning: true, IsUnderWay: true } battle || !_fighters.TryGetValue(battle, out var fighters))
            return;
        foreach (var fighter in fighters.Where(fighter => fighter.Player is { IsInWorld: true, Actor.IsFitToFight: true } && fighter.Player.Zone == battle.Zone))
            ControlFighter(battle, fighter);
    }

    internal void Dismiss(ManorBattle battle)
    {
        if (_fighters.Remove(battle, out var fighters))
            fighters.ForEach(GuildBots.Dismiss);
    }

    void GrantToFirstOwner(int serverGroupId)
    {
        if (_server.Manors.Find(serverGroupId, FirstOwnersManor) is not { } manor)
            return;
        var wasNeverHeld = manor.OwnerId == 0 && manor.LastBattle == default;
        if (wasNeverHeld && FindBotGuild(serverGroupId, FirstOwner) is { } guild)
            _server.Manors.Grant(manor, guild);
    }

    SavedGuild? FindBotGuild(int serverGroupId, string name)
    {
        var guild = _server.Guilds.Find(serverGroupId, name);
        return guild is not null && GuildBots.IsBot(_server, guild.Record.masterCharGuId) ? guild : null;
    }

    /// <summary>Has the bot guilds apply for the manor. Later calls deliver goods.</summary>
    void ApplyOrDeliverGoods(SavedManor manor)
    {
        _nextDeliveryAt[manor] = _server.Clock.Seconds + DeliveryIntervalSeconds;
        foreach (var (name, _, goods) in Applicants.Where(applicant => applicant.ManorId == manor.Id))
        {
            if (FindBotGuild(manor.ServerGroupId, name) is not { Record.manorInfo: null } guild || guild.Record.deliveryPoint >= goods)
                continue;
            var master = _server.GuildBots.Wake(guild.Record.masterCharGuId);
            if (master is null)
                continue;
            if (guild.Record.manorEntryId == 0)
            {
                master.SendRequest(new CS_GuildCommand { command = eGuildCommand.ManorScramble_Apply, arg1 = manor.Id });
                continue;
            }

            // Gives the bot the goods that it delivers, because bots gather none.
            Goods.Give(master.Player, SC_ItemObtain.eObtainType.ManorReward, manor.Row.itemId, GoodsAtOnce);
            if (master.Player.Character.Backpack.Find(item => item.itemId == manor.Row.itemId) is { } stack)
                master.SendRequest(new CS_ItemUse { useItem_mId = stack.mId, useItemCount = GoodsAtOnce });
        }
    }

    /// <summary>Makes a bot attack a nearby enemy or the guardian, or stay near its own team's guardian.</summary>
    void ControlFighter(ManorBattle battle, BotPlayer fighter)
    {
        var self = fighter.Player.Actor;
        var foe = battle.Zone.Actors.Where(other => other.Player is not null && self.DistanceTo(other) < Sight && _server.Fight.MayAttack(self, other))
            .MinBy(self.DistanceTo);
        var guardian = battle.Guardian;
        if (foe is null && guardian is not null && _server.Fight.MayAttack(self, guardian))
            foe = guardian;
        fighter.Foe = foe;
        if (foe is null && guardian is not null && !self.IsWalking && self.DistanceTo(guardian) > Sight)
            fighter.WalkTo(battle.Zone.Ground.Around(guardian.Position, Sight / 2));
    }
}
