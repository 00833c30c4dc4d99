using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

/// <summary>Normal attacks. A blow is rolled when it begins and arrives when the weapon or the arrow does.</summary>
static class Blows
{
    /// <summary>How much too early a request may come.</summary>
    const double Haste = 0.1;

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
        var (ai, zone) = (attacker.Ai, attacker.Zone);
        var result = Damage.OfBlow(attacker, victim, attack);
        attacker.Face(victim.Position);
        attacker.BusyUntil = zone.Now + ai.AtkEndTimeF(attack);
        Fight.TakeStance(attacker);
        zone.Show(attacker, new BattleAction { type = attack, zId1 = attacker.Id, zId2 = victim.Id, pos1 = attacker.Spot, itemId = Bullets.Fire(attacker) });
        zone.After(ai.AtkApplyTimeF(attack) + FlightTime(ai.GetProjectileEffectID(attack), attacker, victim), () =>
        {
            // A player's client shows its blow whatever happens meanwhile; a monster's can be broken off.
            if (attacker.Player is not null || (attacker.IsFitToFight && ai.seDisableAttack == 0)) attacker.Server.Fight.Hurt(attacker, victim, result);
        });
        return result;
    }

    public static float FlightTime(int projectileId, Actor from, Actor to) =>
        projectileId > 0 ? SkillHelper.GetRemoteEffectLifeTime(projectileId, MathF.Max(0, from.Placed.Distance(to.Placed))) : 0;
}
