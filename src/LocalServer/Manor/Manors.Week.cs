using VYRShareLib;

namespace LocalServer;

// Applying, getting ready and the battle follow the calendar's events.
public sealed partial class Manors
{
    bool _isTicking;

    internal RunningEvent? Applying => _server.Schedule.FindRunning(eEventType.ManorScrambleEntry);

    /// <summary>The teams are chosen, and the battle is not over.</summary>
    bool IsContested => _server.Schedule.Running.Any(phase => phase.Row.eventType is eEventType.ManorScrambleReady or eEventType.ManorScramble);

    void RegisterWeek()
    {
        _server.Schedule.Announce(eEventType.ManorScrambleEntry);
        _server.Schedule.Announce(eEventType.ManorScrambleReady);
        _server.Schedule.Announce(eEventType.ManorScramble);
        _server.Schedule.Started += Begin;
        _server.Schedule.Ended += Finish;
        _server.WentOnline += player =>
        {
            SettleOverdue();
            foreach (var manor in On(player.ServerGroupId))
                manor.Battle?.OnReconnecting(player);
        };
        _server.World.Spawning += (player, message) => player.Zone.ManorBattle?.OnSpawning(player, message);

        // Behind all else that comes with the spawn: the client must know its guild.
        _server.World.Spawned += player => _server.Schedule.After(0, () =>
        {
            if (!player.IsInWorld || player.Zone.ManorBattle is not { } battle)
                return;
            var enteredEarly = battle.EnteredEarly.Remove(player.Id);
            if (enteredEarly)
                _server.Travel.SendOut(player, eZoneChangeType.ManorForceMove);
            else
                battle.Welcome(player);
        });
        _server.Travel.RespawnRules.Add(actor => actor.Zone.ManorBattle?.PostOf(actor));
        _server.Fight.Rules.Add(MayStrike);
        _server.Fight.Struck += (_, victim, _) => victim.Zone.ManorBattle?.OnStruck(victim);
        _server.Fight.Died += (victim, killer) => victim.Zone.ManorBattle?.OnDeath(victim, killer);
    }

    /// <summary>
    /// In a manor players harm only the other guild and its guardian, and only while the battle is fought. Once it is decided they read its result, and
    /// nothing strikes them.
    /// </summary>
    static bool? MayStrike(Actor attacker, Actor victim)
    {
        if (victim.Zone.Row.GetManorData() is null)
            return null;
        if (victim is { Player: not null, Zone.ManorBattle.IsDecided: true })
            return false;
        var isVictimOfBattle = victim.Player is not null || victim.Ai.IsManorGuardianNpc();
        if (attacker.Player is null || !isVictimOfBattle)
            return null;
        var areFoes = attacker.Ai.guildId != victim.Ai.guildId;
        return victim.Zone.ManorBattle is { IsFought: true } && areFoes && !attacker.IsInSafeArea && !victim.IsInSafeArea;
    }

    /// <summary>Decides the battles whose time ran out while the servers were down.</summary>
    void SettleOverdue()
    {
        foreach (var manor in All)
        {
            if (manor.Battle is not null || manor.Undecided?.OverAt(_server.Clock.LocalNow) is not { } phase)
                continue;
            new ManorBattle(_server, manor, phase, TeamsOf(manor)).Decide();
            DropApplications(manor);
        }
    }

    void Begin(RunningEvent phase)
    {
        switch (phase.Row.eventType)
        {
            case eEventType.ManorScrambleEntry:
                SettleOverdue();
                foreach (var manor in All.Where(manor => manor.Round != phase.Start))
                    OpenRound(manor, phase);
                break;
            case eEventType.ManorScramble:
                SettleOverdue();
                foreach (var manor in All.Where(manor => manor.LastBattle != phase.Start))
                    OpenGates(manor, phase);
                break;
            default:
                return;
        }
        if (!_isTicking)
            Tick();
    }

    /// <summary>Applications for a battle that the servers slept through are void.</summary>
    void OpenRound(SavedManor manor, RunningEvent phase)
    {
        DropApplications(manor);
        manor.Round = phase.Start;
        manor.Undecided = null;
        Save(manor);
    }

    /// <summary>The owner's members who are inside must come in again by the steward, like their foes.</summary>
    void OpenGates(SavedManor manor, RunningEvent phase)
    {
        var teams = TeamsOf(manor);
        if (teams.Count == 0)
            return;
        // Behind the news that the battle begins: it says why.
        _server.Schedule.After(0, () => SendOutAll(manor));
        var battle = new ManorBattle(_server, manor, phase, teams);
        manor.Battle = battle;
        battle.Zone.ManorBattle = battle;
        battle.EnteredEarly.UnionWith(battle.Zone.Players.Where(player => !player.IsInWorld).Select(player => player.Id));
        Save(manor);
    }

    void Finish(RunningEvent phase)
    {
        if (phase.Row.eventType != eEventType.ManorScramble)
            return;
        foreach (var manor in All)
        {
            if (manor.Battle is { } battle)
            {
                battle.Close();
                SendOutAll(manor);
                manor.Battle = null;
                battle.Zone.ManorBattle = null;
            }
            DropApplications(manor);
        }
    }

    /// <summary>Once a second, while guilds apply or fight.</summary>
    void Tick()
    {
        _isTicking = Applying is not null || IsContested;
        if (!_isTicking)
            return;
        _server.Schedule.After(1, Tick);
        foreach (var manor in All)
        {
            manor.Battle?.Tick();
            Rivals.Tick(manor);
        }
    }
}
