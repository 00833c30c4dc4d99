using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

/// <summary>Normal attacks, whose damage is rolled before the weapon or arrow hits.</summary>
static class NormalAttacks
{
    /// <summary>Maximum seconds by which an attack may arrive early, as after a pause of the network. The next one must then wait for longer.</summary>
    const double EarlySeconds = 0.5;

    /// <summary>How far beyond a monster's reach the victim must step back to escape an attack, in metres.</summary>
    const float EscapeMargin = 1;

    public static SC_BattleCommand HandleRequest(Actor attacker, UserCommand command)
    {
        var ai = attacker.Ai;
        var isReady = attacker.IsFitToFight && ai.seDisableAttack == 0 && ai.IsValidNormalAttack(command.type) && attacker.Zone.Now >= attacker.BusyUntil - EarlySeconds;
        if (!isReady || attacker.Zone.Find(command.targetZid) is not { } victim || !attacker.Server.Fight.MayAttack(attacker, victim))
            return Fail(command);
        // Moves the attacker to the position that the client reports, for the range check below.
        var isPositionValid = Moves.TryMoveTo(attacker, command.pos2);
        if (!isPositionValid || !attacker.HasInRange(victim, ai.AttackRange, withMargin: true))
            return Fail(command);
        return new() { taretZid = victim.Id, actionResult = Strike(attacker, victim, command.type) };
    }

    static SC_BattleCommand Fail(UserCommand command) => new() { ret = eActionResult.AttackFail, taretZid = command.targetZid };

    public static ActionResult Strike(Actor attacker, Actor victim, eActionType attack)
    {
        var ai = attacker.Ai;
        var zone = attacker.Zone;
        var result = Damage.RollNormalAttack(attacker, victim, attack);
        attacker.Face(victim.Position);
        // A player can move before the interval is over, but not attack. Monsters check the interval themselves.
        var busySeconds = attacker.Player is null ? ai.AtkEndTimeF(attack) : ai.AtkIntervalTimeF(attack);
        // Adds to the end of the last attack. Otherwise, a client that always sends early would attack faster.
        attacker.BusyUntil = Math.Max(zone.Now, attacker.BusyUntil) + busySeconds;
        Fight.DrawWeapon(attacker);
        zone.Show(attacker, new BattleAction { type = attack, zId1 = attacker.Id, zId2 = victim.Id, pos1 = attacker.Spot, itemId = Bullets.Fire(attacker) });
        var projectile = ai.GetProjectileEffectID(attack);
        zone.After(ai.AtkApplyTimeF(attack) + FlightTime(projectile, attacker, victim), () =>
        {
            // Cancels a monster's interrupted attack. A player's hit counts, because his client shows it anyway.
            if (attacker.Player is null && !(attacker.IsFitToFight && ai.seDisableAttack == 0))
                return;
            var outcome = HasEscaped(attacker, victim, ai.AttackRange, projectile)
                ? new ActionResult { actorZID = attacker.Id, type = eActionResultType.Miss, skillUnitId = (int)attack }
                : result;
            attacker.Server.Fight.ApplyHit(attacker, victim, outcome);
        });
        return result;
    }

    /// <summary>Whether the victim has left a monster's reach. False for projectiles and players' attacks.</summary>
    public static bool HasEscaped(Actor attacker, Actor victim, float reach, int projectile) =>
        attacker.Player is null && projectile <= 0 && !attacker.HasInRange(victim, reach + EscapeMargin);

    public static float FlightTime(int projectileId, Actor from, Actor to) =>
        projectileId > 0 ? SkillHelper.GetRemoteEffectLifeTime(projectileId, MathF.Max(0, from.PositionedAi.Distance(to.PositionedAi))) : 0;
}
