using VYRShareLib;

namespace LocalServer;

/// <summary>Who may strike whom, what a hit does, and the moments at which other features take part in fights.</summary>
public sealed partial class Fight
{
    /// <summary>After so long without a blow a player puts the weapon away.</summary>
    const double PeaceSeconds = 8;

    const double ShockTimeUnit = 0.1;

    readonly GameServer _server;

    public Fight(GameServer server)
    {
        _server = server;
        server.World.Creating += Prepare;
        server.World.Stepping += Step;
        server.InZone<CS_BattleCommand>(HandleCommand);
        Levels.Register(server);
        SkillBook.Register(server);
        StatusEffects.Register(server);
        BotCombat.Register(server, this);
    }

    /// <summary>A player's stats are added up: features add what they give. After a change they call <see cref="Stats.Refresh"/>.</summary>
    public event Action<Player, Stat>? CalculatingStat;

    /// <summary>Asked in turn whether an attacker may strike a victim who is fit to fight. The first answer holds; without one the usual rules do.</summary>
    public List<Func<Actor, Actor, bool?>> Rules { get; } = [];

    /// <summary>A blow or a skill of an attacker on a victim was rolled, and nobody knows of it yet: features may change the result.</summary>
    public event Action<Actor, Actor, ActionResult>? Rolled;

    /// <summary>An attacker has hit or missed a victim, who may be about to die of it.</summary>
    public event Action<Actor, Actor, ActionResult>? Struck;

    public bool MayAttack(Actor attacker, Actor victim)
    {
        if (attacker == victim || !victim.IsFitToFight || victim.Ai.disableBattleTarget)
            return false;
        if (AskRules(attacker, victim) is { } verdict)
            return verdict;
        var isDuel = attacker.Player is not null && victim.Player is not null;
        if (isDuel && (attacker.IsInSafeArea || victim.IsInSafeArea))
            return false;
        return !CharacterHelper.IsFriendly(attacker.Ai, victim.Ai, attacker.SparesGuild, enemyGuildIds: null, attacker.AlliedGuilds);
    }

    /// <summary>Lets a hit or a miss arrive now. It shows, starts the fight, and may kill.</summary>
    /// <param name="attacker">None for harm without a culprit.</param>
    public void ApplyHit(Actor? attacker, Actor victim, ActionResult result)
    {
        if (!victim.IsSpawned || victim.IsDead)
            return;
        var damage = Math.Min(result.amount, victim.Record.currentHP);
        victim.PendingUpdate.listActionResult.Add(result);
        victim.Ai.SetCurrentHP(victim.Record.currentHP - damage);
        DrawWeapon(victim);
        if (attacker is not null && attacker != victim)
        {
            victim.Mind?.AddThreat(attacker, damage);
            victim.Mind?.Stagger(result.shockTime * ShockTimeUnit);
            Struck?.Invoke(attacker, victim, result);
        }
        if (victim.Record.currentHP <= 0)
            Slay(victim, attacker, result.isCri);
    }

    /// <summary>Gives life back to someone who lives, and shows the number.</summary>
    public static void Heal(Actor actor, int amount, eActionResultType type, Actor? healer = null, int skillUnitId = 0)
    {
        if (actor.IsDead)
            return;
        actor.PendingUpdate.listActionResult.Add(new ActionResult { actorZID = (healer ?? actor).Id, type = type, amount = amount, skillUnitId = skillUnitId });
        Restore(actor, amount);
    }

    /// <summary>Draws the weapon, which ends a ride and a gathering.</summary>
    public static void DrawWeapon(Actor actor)
    {
        if (actor.IsDead || actor.State == eCharacterState.Flight)
            return;
        actor.State = eCharacterState.Battle;
        actor.LastFoughtAt = actor.Zone.Now;
    }

    /// <summary>A rule allows it in so many words: skills that strike an area then hit players too.</summary>
    internal bool AreAtWar(Actor attacker, Actor victim) => AskRules(attacker, victim) == true;

    internal void OnCalculatingStat(Player player, Stat stat) => CalculatingStat?.Invoke(player, stat);

    internal void OnRolled(Actor attacker, Actor victim, ActionResult result) => Rolled?.Invoke(attacker, victim, result);

    bool? AskRules(Actor attacker, Actor victim)
    {
        foreach (var rule in Rules)
        {
            if (rule(attacker, victim) is { } verdict)
                return verdict;
        }
        return null;
    }

    static void Restore(Actor actor, int amount) => actor.Ai.SetCurrentHP((int)Math.Min(actor.Record.maxHP, (long)actor.Record.currentHP + amount));

    static void Prepare(Actor actor)
    {
        actor.Ai.locomotion.Init(actor.Zone.Id, actor.Id, bUser: actor.Player is not null, size: 0, height: 0, updatable: false);
        if (actor.Player is { } player)
        {
            Stats.Refresh(player);
            SkillBook.Equip(player);
            StatusEffects.Resume(player);
        }
        else if (actor.Row.Ai is not null && CharacterAi.CanBattle(actor.Ai))
        {
            actor.Mind = new MonsterMind(actor);
        }
    }

    static void Step(Zone zone, float seconds)
    {
        for (var i = 0; i < zone.Actors.Count; i++)
        {
            var actor = zone.Actors[i];
            if (actor.IsSpawned && actor.Ai.HaveStatusEffect())
                StatusEffects.Step(actor);
            if (!actor.IsSpawned || actor.IsDead)
                continue;
            if (actor.Player is null)
                actor.Mind?.Step();
            else
                Recover(actor, seconds);
        }
    }

    static void Recover(Actor actor, float seconds)
    {
        if (actor.State == eCharacterState.Battle && actor.Zone.Now - actor.LastFoughtAt >= PeaceSeconds)
            actor.State = eCharacterState.Alive;
        actor.SinceRegen += seconds;
        if (actor.SinceRegen < ServerTables.Constants.HPRegenTimeInterval * 0.001f)
            return;
        actor.SinceRegen = 0;
        Restore(actor, Math.Max(0, actor.Ai.CalcHPRegen()));
    }

    /// <summary>Only blows and refusals are answered: every answer zeroes the client's timer for its hit.</summary>
    static void HandleCommand(Player player, CS_BattleCommand request)
    {
        var actor = player.Actor;
        var command = request.command;
        if (command.type == eActionType.BattleWait)
        {
            if (actor.IsFitToFight)
                DrawWeapon(actor);
        }
        else if (command.type != eActionType.SkillUse)
        {
            player.Send(NormalAttacks.HandleRequest(actor, command));
        }
        else if (!Skills.TryUse(player, command))
        {
            player.Send(new SC_BattleCommand { ret = eActionResult.SkillFail, taretZid = command.targetZid });
        }
    }
}
