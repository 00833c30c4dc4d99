using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

/// <summary>Normal attacks. A blow is rolled when it begins and arrives when the weapon or the arrow does.</summary>
static class NormalAttacks
{
    /// <summary>How much too early a request may come.</summary>
    const double Haste = 0.1;

    /// <summary>So many metres past its reach a blow still lands on whoever steps back.</summary>
    const float Forgiveness = 1;

    public static SC_BattleCommand Request(Actor attacker, UserCommand command)
    {
        var ai = attacker.Ai;
        var isReady = attacker.IsFitToFight && ai.seDisableAttack == 0 && ai.IsValidNormalAttack(command.type) && attacker.Zone.Now >= attacker.BusyUntil - Haste;
        if (!isReady || attacker.Zone.Find(command.targetZid) is not { } victim || !attacker.Server.Fight.MayAttack(attacker, victim)
            || !Moves.Take(attacker, command.pos2) || !attacker.HasInRange(victim, ai.AttackRange, withMargin: true))
            return new() { ret = eActionResult.AttackFail, taretZid = command.targetZid };
        return new() { taretZid = victim.Id, actionResult = Strike(attacker, victim, command.type) };
    }

    public static ActionResult Strike(Actor attacker, Actor victim, eActionType attack)
    {
        var ai = attacker.Ai;
        var zone = attacker.Zone;
        var result = Damage.OfBlow(attacker, victim, attack);
        attacker.Face(victim.Position);
        attacker.BusyUntil = zone.Now + ai.AtkEndTimeF(attack);
        Fight.DrawWeapon(attacker);
        zone.Show(attacker, new BattleAction { type = attack, zId1 = attacker.Id, zId2 = victim.Id, pos1 = attacker.Spot, itemId = Bullets.Fire(attacker) });
        var projectile = ai.GetProjectileEffectID(attack);
        zone.After(ai.AtkApplyTimeF(attack) + FlightTime(projectile, attacker, victim), () =>
        {
            // A player's client shows its blow whatever happens meanwhile; a monster's can be broken off, and stepped out of.
            if (attacker.Player is null && !(attacker.IsFitToFight && ai.seDisableAttack == 0))
                return;
            var isMissed = HasEscaped(attacker, victim, ai.AttackRange, projectile);
            attacker.Server.Fight.ApplyHit(attacker, victim, isMissed ? new() { actorZID = attacker.Id, type = eActionResultType.Miss, skillUnitId = (int)attack } : result);
        });
        return result;
    }

    /// <summary>The victim has left the reach of a monster since that began to strike. What flies finds its mark.</summary>
    public static bool HasEscaped(Actor attacker, Actor victim, float reach, int projectile) =>
        attacker.Player is null && projectile <= 0 && !attacker.HasInRange(victim, reach + Forgiveness);

    public static float FlightTime(int projectileId, Actor from, Actor to) =>
        projectileId > 0 ? SkillHelper.GetRemoteEffectLifeTime(projectileId, MathF.Max(0, from.Placed.Distance(to.Placed))) : 0;
}
