using System.Numerics;
using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

/// <summary>Executes skills step by step. A <see cref="SkillUnit"/> is one step of a skill.</summary>
static class Skills
{
    /// <summary>Allowed network delay in seconds, for cooldowns and reported positions.</summary>
    const double MaxLagSeconds = 0.3;

    /// <summary>Seconds after a SkillUnit in which the client may request the next one.</summary>
    const double NextUnitSeconds = 1;

    /// <summary>Maximum metres between user and target after a dash, without their radii.</summary>
    const float MaxDashGap = 2;

    /// <summary>Begins a skill's first or next <see cref="SkillUnit"/>, whose index the client does not send.</summary>
    public static bool TryUse(Player player, UserCommand command)
    {
        var user = player.Actor;
        var character = player.Character;
        var now = player.Zone.Now;
        if (SkillBook.Find(character, command.skillId) is not { units.Count: > 0 } skill || character.SkillSlots.GetValueOrDefault(skill.skillSlot) != skill.id)
            return false;
        var isReady = now >= character.SkillSlotCooldowns.GetValueOrDefault(skill.skillSlot) - MaxLagSeconds;
        // Allows only the next SkillUnit of the same skill during the cooldown.
        var isNextUnit = !isReady && user.Cast.Skill == skill && now < user.BusyUntil + NextUnitSeconds;
        var index = isNextUnit ? user.Cast.NextUnit : 0;
        if (!isReady && !isNextUnit)
            return false;
        if (index >= skill.units.Count || !user.IsFitToFight || !user.Ai.CanSkill())
            return false;
        if (user.Zone.Find(command.targetZid) is not { } target || !IsValidTarget(skill.targetType, user, target, main: target))
            return false;
        var isInPlace = skill.units[index].IsMoveSkill ? TryDash(user, target, skill, command.pos2) : TryApproach(user, target, skill, command.pos2);
        if (!isInPlace)
            return false;
        // The first SkillUnit starts the cooldown, in whole seconds as on the client.
        if (index == 0)
            character.SkillSlotCooldowns[skill.skillSlot] = now + (long)skill.CoolTimeSec;
        UseUnit(user, skill, index, target);
        return true;
    }

    /// <summary>Starts one step of a skill, which takes effect when its animation or projectile hits.</summary>
    public static void UseUnit(Actor user, SkillSequence skill, int index, Actor target)
    {
        var unit = skill.units[index];
        var zone = user.Zone;
        var speed = user.Ai.GetSkillSpeedRate(unit.applyAttSpeedRate);
        var forward = SkillArea.Aim(user, target);
        if (unit.IsTrackingTarget)
            user.Face(target.Position);
        user.Cast = (skill, NextUnit: index + 1);
        // Keeps a later end of the last attack. Otherwise, a skill would let the next attack begin too soon.
        user.BusyUntil = Math.Max(user.BusyUntil, zone.Now + unit.EndTimeSec / speed);
        Fight.DrawWeapon(user);
        zone.Show(user, new BattleAction
        {
            type = eActionType.SkillApply, zId1 = user.Id, zId2 = target.Id, pos1 = user.Spot, skillId = skill.id, skillLevel = skill.lv, skillSeqIndex = index,
            itemId = user == target ? 0 : Bullets.Fire(user),
        });
        // Applies the whole effect at the first of the animation's hit frames.
        var secondsToHit = unit.CountSequentialDamage > 0 ? unit.ApplyTimeSec(0) / speed : 0;
        zone.After(secondsToHit + NormalAttacks.FlightTime(unit.projectileId, user, target), () =>
        {
            if (user.IsFitToFight && user.Ai.CanSkill())
                Apply(user, unit, target, skill.Range, forward);
        });
    }

    static bool TryApproach(Actor user, Actor target, SkillSequence skill, VYRVector position) =>
        Moves.TryMoveTo(user, position) && user.HasInRange(target, skill.Range, withMargin: true);

    /// <summary>Dashes to the target. False if the target or the end of the dash is out of reach.</summary>
    static bool TryDash(Actor user, Actor target, SkillSequence skill, VYRVector end)
    {
        var place = (Vector3)end;
        var lagDistance = user.Record.moveSpeed * (float)MaxLagSeconds;
        var maxDistance = user.Ai.Radius + target.Ai.Radius + MaxDashGap + target.Record.moveSpeed * MaxLagSeconds;
        if (!user.HasInRange(target, skill.Range + lagDistance, withMargin: true) || place.Distance2D(target.Position) > maxDistance)
            return false;
        if (user.Zone.Ground.WayLength(user.Position, place, tolerance: 1) is null)
            return false;
        user.Shift(place);
        return true;
    }

    static void Apply(Actor user, SkillUnit unit, Actor main, float reach, Vector3 forward)
    {
        foreach (var target in TargetsOf(user, unit, main, reach, forward))
        {
            var isHit = TryHit(user, unit, target);
            if (isHit && unit.statusEffect is { } effect && !target.IsDead)
                StatusEffects.Apply(target, effect.id, user);
        }
        foreach (var linked in unit.linkUnit ?? [])
            Apply(user, linked, main, reach, forward);
    }

    /// <summary>Applies the damage, healing or threat of a <see cref="SkillUnit"/> to a target. False if an attack misses.</summary>
    static bool TryHit(Actor user, SkillUnit unit, Actor target)
    {
        switch (unit.funcType)
        {
            case eSkillFuncType.Attack:
                var result = Damage.RollSkill(user, target, unit);
                user.Server.Fight.ApplyHit(user, target, result);
                return result.type != eActionResultType.Miss;
            case eSkillFuncType.HpDiff:
                Fight.Heal(target, unit.funcParam, eActionResultType.SkillHeal, user, unit.id);
                return true;
            case eSkillFuncType.HpPer:
                Fight.Heal(target, (int)((long)target.Record.maxHP * unit.funcParam / 100), eActionResultType.SkillHeal, user, unit.id);
                return true;
            default:
                // A hostile SkillUnit without damage, such as a debuff, starts the fight too.
                if (!unit.IsFriendlySkill)
                {
                    Fight.DrawWeapon(target);
                    target.Mind?.AddThreat(user, damage: 0);
                }
                return true;
        }
    }

    /// <summary>Returns the actors that a <see cref="SkillUnit"/> hits, the main target first.</summary>
    static List<Actor> TargetsOf(Actor user, SkillUnit unit, Actor main, float reach, Vector3 forward)
    {
        if (unit.targetFilter == eTargetFilter.Self)
            return [user];
        var area = new SkillArea(unit, user, main, forward);
        var appliesToMain = unit.IsApplyMainTarget || unit.scopeType == eSkillScopeType.Single;
        var isMainHit = appliesToMain && !NormalAttacks.HasEscaped(user, main, reach, unit.projectileId);
        return [.. user.Zone.Actors
            .Where(other => IsHit(other) && IsValidTarget(unit.targetFilter, user, other, main))
            .OrderBy(other => other == main ? -1 : other.Position.Distance2DSqr(area.Origin))
            .Take(Math.Max(1, (int)unit.targetNum))];

        bool IsHit(Actor other) => (other == main && isMainHit) || area.Contains(other);
    }

    /// <summary>Whether <paramref name="other"/> is alive and a valid target. Enemy filters also accept <paramref name="main"/>, if the user may attack it.</summary>
    static bool IsValidTarget(eTargetFilter filter, Actor user, Actor other, Actor main)
    {
        if (!other.IsSpawned || other.IsDead)
            return false;
        var passes = SkillHelper.CheckTargetFilter(filter, user.Ai, other.Ai, user.SparesGuild, enemyGuildIds: null, user.AlliedGuilds);
        var fight = user.Server.Fight;
        return filter switch
        {
            eTargetFilter.Enemy or eTargetFilter.NuetralEnemy => (passes || other == main || fight.AreAtWar(user, other)) && fight.MayAttack(user, other),
            eTargetFilter.Party or eTargetFilter.Friend => passes || other == user,
            _ => passes,
        };
    }
}
