using VYRShareLib;

namespace LocalServer;

/// <summary>Decides who may attack whom, and applies hits.</summary>
public sealed partial class Fight
{
    /// <summary>Seconds without a fight after which a player puts the weapon away.</summary>
    const double PeaceSeconds = 8;

    /// <summary>Seconds in one unit of <see cref="ActionResult.shockTime"/>.</summary>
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

    /// <summary>Raised when a player's stats are calculated. Features call <see cref="Stats.Refresh"/> when their bonuses change.</summary>
    public event Action<Player, Stat>? CalculatingStat;

    /// <summary>Rules on whether an attacker may attack a victim. The first result that is not null counts.</summary>
    public List<Func<Actor, Actor, bool?>> Rules { get; } = [];

    /// <summary>Raised when the result of an attack or skill was rolled. Features can change the result.</summary>
    public event Action<Actor, Actor, ActionResult>? Rolled;

    /// <summary>Raised when an attacker has hit or missed a victim, before a deadly hit kills the victim.</summary>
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

    /// <summary>Applies a hit or a miss now: shows it, starts the fight, and may kill the victim.</summary>
    /// <param name="attacker">null if the attacker has left the zone</param>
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
            Slay(victim, attacker, isThrown: result.isCri);
    }

    /// <summary>Restores HP of an actor, unless it is dead, and shows the amount.</summary>
    public static void Heal(Actor actor, int amount, eActionResultType type, Actor? healer = null, int skillUnitId = 0)
    {
        if (actor.IsDead)
            return;
        actor.PendingUpdate.listActionResult.Add(new ActionResult { actorZID = (healer ?? actor).Id, type = type, amount = amount, skillUnitId = skillUnitId });
        Restore(actor, amount);
    }

    /// <summary>Draws the weapon, which ends riding and gathering.</summary>
    public static void DrawWeapon(Actor actor)
    {
        if (actor.IsDead || actor.State == eCharacterState.Flight)
            return;
        actor.State = eCharacterState.Battle;
        actor.LastFoughtAt = actor.Zone.Now;
    }

    /// <summary>Whether a feature's rule explicitly allows the attack, as in a siege.</summary>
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
        // Uses an index, because actors may be added during the loop.
        for (var i = 0; i < zone.Actors.Count; i++)
        {
            var actor = zone.Actors[i];
            if (actor.IsSpawned && actor.Ai.HaveStatusEffect())
                StatusEffects.Step(actor);
            // Skips dead actors, because the status effects may just have killed the actor.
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
        actor.SecondsSinceRegen += seconds;
        if (actor.SecondsSinceRegen < ServerTables.Constants.HPRegenTimeInterval * 0.001f)
            return;
        actor.SecondsSinceRegen = 0;
        Restore(actor, Math.Max(0, actor.Ai.CalcHPRegen()));
    }

    /// <summary>Handles players' attacks and skills. Successful skills get no reply, because it would disturb the client's attack timing.</summary>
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
