using System.Numerics;
using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

/// <summary>The use of skills, unit by unit.</summary>
static class Skills
{
    /// <summary>How much too early a request may come.</summary>
    const double Haste = 0.3;

    /// <summary>How far from its target a dash may end.</summary>
    const float DashReach = 2;

    /// <summary>A client asks for each unit, and names neither it nor the skill's level.</summary>
    public static bool Request(Player player, UserCommand command)
    {
        var user = player.Actor;
        var character = player.Character;
        var now = player.Zone.Now;
        if (SkillBook.Find(character, command.skillId) is not { units.Count: > 0 } skill || character.SkillSlots.GetValueOrDefault(skill.skillSlot) != skill.id)
            return false;
        var isReady = now >= character.SkillSlotCooldowns.GetValueOrDefault(skill.skillSlot) - Haste;
        var index = !isReady && user.Cast.Skill == skill && now < user.BusyUntil + 1 ? user.Cast.Unit : 0;
        if ((index == 0 && !isReady) || index >= skill.units.Count || !user.IsFitToFight || !user.Ai.CanSkill())
            return false;
        if (user.Zone.Find(command.targetZid) is not { } target || !Suits(skill.targetType, user, target, target))
            return false;
        if (!(skill.units[index].IsMoveSkill ? Dashes(user, target, skill, command.pos2) : Moves.Take(user, command.pos2) && user.HasInRange(target, skill.Range, true)))
            return false;
        // The client counts in whole seconds.
        if (index == 0)
            character.SkillSlotCooldowns[skill.skillSlot] = now + (long)skill.CoolTimeSec;
        Use(user, skill, index, target);
        return true;
    }

    /// <summary>Begins one unit, which takes effect when its movement hits.</summary>
    public static void Use(Actor user, SkillSequence skill, int index, Actor target)
    {
        var unit = skill.units[index];
        var zone = user.Zone;
        var speed = user.Ai.GetSkillSpeedRate(unit.applyAttSpeedRate);
        var ahead = SkillArea.Aim(user, target);
        if (unit.IsTrackingTarget)
            user.Face(target.Position);
        user.Cast = (skill, index + 1);
        user.BusyUntil = zone.Now + unit.EndTimeSec / speed;
        Fight.DrawWeapon(user);
        zone.Show(user, new BattleAction
        {
            type = eActionType.SkillApply, zId1 = user.Id, zId2 = target.Id, pos1 = user.Spot, skillId = skill.id, skillLevel = skill.lv, skillSeqIndex = index,
            itemId = user == target ? 0 : Bullets.Fire(user),
        });
        var seconds = (unit.CountSequentialDamage > 0 ? unit.ApplyTimeSec(0) / speed : 0) + NormalAttacks.FlightTime(unit.projectileId, user, target);
        zone.After(seconds, () =>
        {
            if (user.IsFitToFight && user.Ai.CanSkill())
                Apply(user, unit, target, skill.Range, ahead);
        });
    }

    /// <summary>The request names where the dash ends, so the start is the place last reported, a moment ago.</summary>
    static bool Dashes(Actor user, Actor target, SkillSequence skill, VYRVector end)
    {
        var place = (Vector3)end;
        var lag = user.Record.moveSpeed * (float)Haste;
        if (!user.HasInRange(target, skill.Range + lag, true) || user.Zone.Ground.WayLength(user.Position, place, 1) is null
            || place.Distance2D(target.Position) > user.Ai.Radius + target.Ai.Radius + DashReach + target.Record.moveSpeed * Haste)
            return false;
        user.Shift(place);
        return true;
    }

    static void Apply(Actor user, SkillUnit unit, Actor main, float reach, Vector3 ahead)
    {
        foreach (var target in TargetsOf(user, unit, main, reach, ahead))
        {
            switch (unit.funcType)
            {
                case eSkillFuncType.Attack:
                    var result = Damage.OfSkill(user, target, unit);
                    user.Server.Fight.ApplyHit(user, target, result);
                    if (result.type == eActionResultType.Miss)
                        continue;
                    break;
                case eSkillFuncType.HpDiff:
                    Fight.Heal(target, unit.funcParam, eActionResultType.SkillHeal, user, unit.id);
                    break;
                case eSkillFuncType.HpPer:
                    Fight.Heal(target, (int)((long)target.Record.maxHP * unit.funcParam / 100), eActionResultType.SkillHeal, user, unit.id);
                    break;
                case var _ when !unit.IsFriendlySkill:
                    Fight.DrawWeapon(target);
                    target.Mind?.AddThreat(user, 0);
                    break;
            }
            if (unit.statusEffect is { } effect && !target.IsDead)
                StatusEffects.Apply(target, effect.id, user);
        }
        foreach (var linked in unit.linkUnit ?? [])
            Apply(user, linked, main, reach, ahead);
    }

    /// <summary>The main target first, then the nearest.</summary>
    static List<Actor> TargetsOf(Actor user, SkillUnit unit, Actor main, float reach, Vector3 ahead)
    {
        if (unit.targetFilter == eTargetFilter.Self)
            return [user];
        var area = new SkillArea(unit, user, main, ahead);
        var isAimed = (unit.IsApplyMainTarget || unit.scopeType == eSkillScopeType.Single) && !NormalAttacks.HasEscaped(user, main, reach, unit.projectileId);
        return [.. user.Zone.Actors
            .Where(other => ((other == main && isAimed) || area.Holds(other)) && Suits(unit.targetFilter, user, other, main))
            .OrderBy(other => other == main ? -1 : other.Position.Distance2DSqr(area.Origin))
            .Take(Math.Max(1, (int)unit.targetNum))];
    }

    /// <summary>A party holds its user also when he is alone. A player is an enemy only to one who aims at him, or is at war with him.</summary>
    static bool Suits(eTargetFilter filter, Actor user, Actor other, Actor main)
    {
        if (!other.IsSpawned || other.IsDead)
            return false;
        var passes = SkillHelper.CheckTargetFilter(filter, user.Ai, other.Ai, user.SparesGuild, enemyGuildIds: null, user.AlliedGuilds);
        return filter switch
        {
            eTargetFilter.Enemy or eTargetFilter.NuetralEnemy => (passes || other == main || user.Server.Fight.AreAtWar(user, other)) && user.Server.Fight.MayAttack(user, other),
            eTargetFilter.Party or eTargetFilter.Friend => passes || other == user,
            _ => passes,
        };
    }
}
