using VYRShareLib;

namespace LocalServer;

// Handles kills of players, the boss and the guardian. The team that kills the guardian takes it over.
public sealed partial class ManorBattle
{
    const int GuardianSpawner = 101, BossSpawner = 201, RisesAfterSeconds = 5;

    /// <summary>Percent of maximum HP that the guardian must lose before players get the next notice.</summary>
    const int DurabilityStep = 25;

    static readonly int[] BossBlessings = [10011, 10012];

    Actor? _boss;
    bool _hasBossCome;
    int _notifiedDurability;

    /// <summary>The team that last killed the guardian. Before the first kill, the manor's owner, or null without an owner.</summary>
    public ManorTeam? Holder => teams.Find(team => team.Guild.Id == (_saved.TakerId ?? manor.OwnerId));

    /// <summary>The living guardian, or null.</summary>
    public Actor? Guardian { get; private set; }

    internal void OnStruck(Actor victim)
    {
        if (victim != Guardian)
            return;
        _saved.GuardianDamage = SavedBattle.DamageOf(victim);
        Save();
        var durability = (int)(100L * victim.Record.currentHP / victim.Record.maxHP);
        if (durability <= 0 || durability > _notifiedDurability - DurabilityStep)
            return;
        _notifiedDurability = durability;
        Zone.Send(new SC_Chat { type = eChatType.ZoneNotify, subType = eChatSubType.ManorGuardian, chat = $"{durability}|{victim.Record.characterId}" });
    }

    internal void OnDeath(Actor victim, Actor? killer)
    {
        if (!IsUnderWay)
            return;
        // Marks the manor to be saved later, so that the changes below are saved too.
        Save();
        if (victim == Guardian)
        {
            PassGuardian(victim, TeamOf(killer));
        }
        else if (victim == _boss)
        {
            _boss = null;
            _saved.IsBossSlain = true;
            if (TeamOf(killer) is { } slayers)
                Bless(victim, slayers);
        }
        else
        {
            CountKill(victim, killer);
        }
    }

    void CountKill(Actor victim, Actor? killer)
    {
        var victimScore = GetOrAddScore(victim);
        if (victimScore is null)
            return;
        victimScore.deathCount++;
        if (killer == victim)
            return;
        var killerScore = GetOrAddScore(killer);
        // Sends no score without a new kill, because SC_ZoneScore does not contain deaths.
        if (killerScore is null)
            return;
        killerScore.killCount++;
        Zone.Send(Score());
        // Advances the killer's quests. The killer is a player, because only players have a score.
        killer!.Player!.QuestEvents.OnManorScrambleKill();
    }

    static SC_ZoneEventNotify EventNotice(eZoneEventNotify what, Actor actor, ManorTeam? by = null) => new()
    {
        notifyType = what, charId = actor.Record.characterId, zId = actor.Id, position = actor.Spot, guildName = by?.Guild.Name,
        charState = actor.IsDead ? eCharacterState.Dead : eCharacterState.Alive,
    };

    void SpawnGuardian()
    {
        if (!IsUnderWay)
            return;
        Guardian = Spawn(GuardianSpawner);
        _notifiedDurability = 100;
        Guardian.Mind!.IsSentinel = true;
        SavedBattle.RestoreDamage(Guardian, _saved.GuardianDamage);
        Guardian.Ai.SetGuildId(Holder?.Guild.Id ?? 0);
        Zone.Send(EventNotice(eZoneEventNotify.ManorGuardianSpawn, Guardian));
    }

    void PassGuardian(Actor fallen, ManorTeam? takers)
    {
        Guardian = null;
        _saved.GuardianDamage = 0;
        if (takers is not null)
            _saved.TakerId = takers.Guild.Id;
        // Announces the guardian's death with ManorGuardianSpawn, despite that name.
        Zone.Send(EventNotice(eZoneEventNotify.ManorGuardianSpawn, fallen));
        if (takers is not null)
            Zone.Send(EventNotice(eZoneEventNotify.ManorGuardianOccupation, fallen, takers));
        Zone.Send(Notice(eBattleNotify.TimeSync));
        server.Schedule.After(RisesAfterSeconds, SpawnGuardian);
    }

    void SpawnBossIfDue()
    {
        if (_hasBossCome || _saved.IsBossSlain || server.Schedule.FindRunning(eEventType.ManorScrambleBoss) is null)
            return;
        _boss = Spawn(BossSpawner);
        _hasBossCome = true;
        Zone.Send(EventNotice(eZoneEventNotify.ManorBossSpawn, _boss));
    }

    void Bless(Actor boss, ManorTeam slayers)
    {
        Zone.Send(EventNotice(eZoneEventNotify.ManorBossDead, boss, slayers));
        foreach (var fighter in Zone.Players.Select(player => player.Actor).Where(fighter => fighter.IsFitToFight && TeamOf(fighter) == slayers))
        {
            foreach (var blessing in BossBlessings)
                StatusEffects.Apply(fighter, blessing);
        }
    }

    Actor Spawn(int spawnerId)
    {
        var spawner = Zone.FindSpawner(spawnerId)!;
        return spawner.Spawn(spawner.Row.spawnTargetKey![0]);
    }

    void ClearField()
    {
        if (Guardian is not null)
            Zone.Remove(Guardian);
        if (_boss is not null)
            Zone.Remove(_boss);
        Guardian = null;
        _boss = null;
    }
}
