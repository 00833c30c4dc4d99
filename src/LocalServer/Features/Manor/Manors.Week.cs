using VYRShareLib;

namespace LocalServer;

// Runs the weekly phases of manors: applications, preparation and battle.
public sealed partial class Manors
{
    bool _isTicking;

    internal RunningEvent? ApplicationPhase => _server.Schedule.FindRunning(eEventType.ManorScrambleEntry);

    /// <summary>Whether the teams are fixed, because the preparation or the battle is running.</summary>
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

        // Waits until the client knows the player's guild, which determines his team.
        _server.World.Spawned += player => _server.Schedule.After(seconds: 0, () =>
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

    /// <summary>Whether an attacker may strike a victim in a manor; null if the general rules decide.</summary>
    static bool? MayStrike(Actor attacker, Actor victim)
    {
        if (victim.Zone.Row.GetManorData() is null)
            return null;
        // Forbids attacks on players after the fight, because they are reading the result.
        if (victim is { Player: not null, Zone.ManorBattle.IsDecided: true })
            return false;
        var isVictimOfBattle = victim.Player is not null || victim.Ai.IsManorGuardianNpc();
        if (attacker.Player is null || !isVictimOfBattle)
            return null;
        var areFoes = attacker.Ai.guildId != victim.Ai.guildId;
        return victim.Zone.ManorBattle is { IsUnderWay: true } && areFoes && !attacker.IsInSafeArea && !victim.IsInSafeArea;
    }

    /// <summary>Decides battles whose time ran out while the servers were down, and removes their manors' applications.</summary>
    void SettleOverdue()
    {
        foreach (var manor in All)
        {
            if (manor.Battle is not null)
                continue;
            var phase = manor.UndecidedBattle?.PhaseIfOver(_server.Clock.LocalNow);
            if (phase is null)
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
                foreach (var manor in All.Where(manor => manor.RoundStart != phase.Start))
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

    /// <summary>Removes a manor's old applications and undecided battle when a new application phase begins.</summary>
    void OpenRound(SavedManor manor, RunningEvent phase)
    {
        // Removes old applications, which remain if the previous battle never took place.
        DropApplications(manor);
        manor.RoundStart = phase.Start;
        manor.UndecidedBattle = null;
        Save(manor);
    }

    /// <summary>If the manor has teams, creates their battle and sends all players out of the manor. Teams enter the battle through the steward NPC.</summary>
    void OpenGates(SavedManor manor, RunningEvent phase)
    {
        var teams = TeamsOf(manor);
        if (teams.Count == 0)
            return;
        // Sends the players out of the manor after they get the message that the battle begins.
        _server.Schedule.After(seconds: 0, () => SendOutAll(manor));
        var battle = new ManorBattle(_server, manor, phase, teams);
        manor.Battle = battle;
        battle.Zone.ManorBattle = battle;
        // Remembers players who are still loading the zone, to send them out when they spawn.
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

    /// <summary>Runs once a second until no application, preparation or battle phase is running.</summary>
    void Tick()
    {
        _isTicking = ApplicationPhase is not null || IsContested;
        if (!_isTicking)
            return;
        _server.Schedule.After(seconds: 1, Tick);
        foreach (var manor in All)
        {
            manor.Battle?.Tick();
            Rivals.Tick(manor);
        }
    }
}
