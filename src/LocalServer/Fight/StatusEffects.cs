using VYRShareLib;

namespace LocalServer;

/// <summary>Applies and removes buffs and debuffs. Clients do not end expired effects by themselves.</summary>
public static class StatusEffects
{
    const int TickMilliseconds = 3000;

    public static void Register(GameServer server)
    {
        server.World.Leaving += StoreLastingEffects;
        server.World.Spawning += (player, _) => AddHidden(player.Actor);
        server.WentOffline += DropUnsaved;
    }

    /// <param name="from">the actor that causes the effect; null if <paramref name="actor"/> causes it itself</param>
    /// <param name="seconds">duration; 0 uses the row's duration, a negative value never ends</param>
    /// <returns>False if the actor resists the effect, or has a stronger one.</returns>
    public static bool Apply(Actor actor, int statusEffectId, Actor? from = null, float seconds = 0)
    {
        var row = ServerTables.All.GetStatusEffect(statusEffectId) ?? throw new ArgumentException($"There is no status effect {statusEffectId}");
        from ??= actor;
        if (seconds == 0)
            seconds = row.duration * 0.001f;
        if (from != actor && !row.isBuff)
        {
            var (immune, decrease) = StatsAgainst(row.statusType);
            if (actor.Row.IsStatusEffectImmune)
                return false;
            var isResisted = actor.Server.Random.Next(100) < actor.Ai.GetStat(immune);
            if (isResisted)
                return false;
            if (seconds > 0)
                seconds *= Math.Max(1, 100 - actor.Ai.GetStat(decrease)) / 100f;
        }

        var effect = new CharStatusEffect { statusEffectId = row.id, statusEffect = row, timeDuration = seconds, attacker = from.PositionedAi, attackerzId = from.Id };
        if (HasStronger(actor, effect))
            return false;
        var copy = Copy(effect);
        // Keeps the next tick of a renewed effect. Otherwise, renewing it within TickMilliseconds would prevent all of its damage.
        effect.tDotApplyNext = actor.Ai.SearchOverlappedStatusEffect(effect)?.tDotApplyNext ?? (NowInMilliseconds(actor) + TickMilliseconds);
        actor.PositionedAi.ApplyStatusEffect(effect.attacker, row, tCreate: 0, seconds, effect);
        if (row.unitList.Exists(static unit => unit.type is eStatusEffectUnit.ForcePos or eStatusEffectUnit.ForcePosRel))
        {
            // ApplyStatusEffect has changed Ai.position. The actor moves there, but stops at the first obstacle.
            actor.Shift(actor.Zone.Ground.WalkStraight(actor.Position, actor.Ai.position));
            copy.afterPos = actor.Spot;
        }
        // Clients that load the actor later place it at afterPos. Without afterPos, they would push it again.
        effect.afterPos = copy.afterPos;
        actor.PendingUpdate.listStatusEffect.Add(copy);
        SaveIfLasting(actor, row);
        return true;
    }

    /// <summary>Whether a stronger effect keeps the actor from applying this one to itself.</summary>
    public static bool HasStronger(Actor actor, int statusEffectId) =>
        HasStronger(actor, new CharStatusEffect
        {
            statusEffectId = statusEffectId, statusEffect = ServerTables.All.GetStatusEffect(statusEffectId)!, attackerzId = actor.Id,
        });

    static bool HasStronger(Actor actor, CharStatusEffect effect) => actor.Ai.SearchOverlappedStatusEffect(effect)?.GetCategoryLevel() > effect.statusEffect!.level;

    /// <returns>False if the actor does not have the effect.</returns>
    public static bool Remove(Actor actor, int statusEffectId)
    {
        if (actor.Ai.RemoveCharStatusEffect(statusEffectId, IsRemoveList: true, eStatusEffectDeleteFlag.Delete) is not { } effect)
            return false;
        actor.PendingUpdate.listStatusEffect.Add(Copy(effect));
        SaveIfLasting(actor, effect.statusEffect!);
        return true;
    }

    /// <summary>Replaces the actor's effects in <paramref name="family"/> with one that never expires.</summary>
    /// <param name="statusEffectId">the new effect; 0 only removes the others</param>
    public static void ApplyOnly(Actor actor, int statusEffectId, IEnumerable<int> family)
    {
        foreach (var other in family.Where(id => id != 0 && id != statusEffectId).Distinct())
            Remove(actor, other);
        if (statusEffectId != 0 && actor.Ai.GetCharStatusEffect(statusEffectId) is null)
            Apply(actor, statusEffectId, seconds: -1);
    }

    internal static void Step(Actor actor)
    {
        var effects = actor.Ai.GetStatusEffectList();
        var now = (float)actor.Zone.Now;
        // Min keeps the index valid, because a step may remove several effects.
        for (var i = effects.Count - 1; i >= 0; i = Math.Min(i, effects.Count) - 1)
        {
            var effect = effects[i];
            // Skips deleted and paused effects.
            if (effect.DeleteFlag != eStatusEffectDeleteFlag.None)
                continue;
            var isOver = now >= effect.absoluteTime;
            // Margin in milliseconds: rounding can end an effect just before its last tick.
            var clockMargin = isOver ? 50 : 0;
            if (effect.statusEffect!.hasDOT && NowInMilliseconds(actor) + clockMargin >= effect.tDotApplyNext)
                Tick(actor, effect);
            // Skips the effect if Tick has removed it.
            if (effect.IsDeleted())
                continue;
            if (isOver)
                Expire(actor, effect);
            else if (effect.timeDuration >= 0)
                effect.timeDuration = effect.absoluteTime - now;
        }
    }

    /// <summary>Removes the effects that end at death. Clients do the same when they show the death.</summary>
    internal static void EndAtDeath(Actor actor)
    {
        actor.Ai.ClearStatusEffectByDead();
        // Drops unsent effects that end at death, but keeps unsent removals.
        actor.PendingUpdate.listStatusEffect.RemoveAll(static unsent => !unsent.IsDeleted() && !unsent.statusEffect!.isDeadKeep);
        if (actor.Player is { } player)
            StoreLastingEffects(player);
    }

    /// <summary>Applies the status effects that were saved with the character to its new actor.</summary>
    internal static void Resume(Player player)
    {
        foreach (var (id, seconds) in player.Character.StatusEffects.ToArray())
        {
            // Skips effects with 0 seconds left, which Apply would restart for their full duration.
            if (seconds != 0 && ServerTables.All.GetStatusEffect(id) is not null)
                Apply(player.Actor, id, seconds: seconds);
        }
    }

    static void Tick(Actor actor, CharStatusEffect effect)
    {
        effect.tDotApplyNext += TickMilliseconds;
        var amount = effect.statusEffect!.dotDmg;
        var from = actor.Zone.Find(effect.attackerzId);
        if (amount < 0)
            Fight.Heal(actor, -amount, eActionResultType.DOTHeal, from);
        else
            actor.Server.Fight.ApplyHit(from, actor, new ActionResult { actorZID = effect.attackerzId, type = eActionResultType.DOT, amount = amount });
    }

    /// <summary>Removes one record of an expired effect. An effect can have a record for each attacker.</summary>
    static void Expire(Actor actor, CharStatusEffect effect)
    {
        // Copies the newest record's end time to this record, because Remove deletes the newest.
        effect.absoluteTime = actor.Ai.GetCharStatusEffect(effect.statusEffectId)!.absoluteTime;
        Remove(actor, effect.statusEffectId);
    }

    /// <summary>Adds the actor's SelfBuff effects to its next update, because the spawn message does not contain them.</summary>
    static void AddHidden(Actor actor)
    {
        // Clears the update, because the spawn message contains all effects except those added below.
        actor.PendingUpdate.listStatusEffect.Clear();
        foreach (var effect in actor.Ai.GetStatusEffectList())
        {
            if (effect.statusEffect!.broadCastType != eBroadCastType.All)
                actor.PendingUpdate.listStatusEffect.Add(Copy(effect));
        }
    }

    static void SaveIfLasting(Actor actor, StatusEffect row)
    {
        if (actor is not { IsSpawned: true, Player: { } player } || !OutlastsZone(row))
            return;
        StoreLastingEffects(player);
        player.Save();
    }

    static void StoreLastingEffects(Player player)
    {
        var kept = player.Character.StatusEffects;
        kept.Clear();
        foreach (var effect in player.Actor.Ai.GetStatusEffectList())
        {
            if (OutlastsZone(effect.statusEffect!))
                kept[effect.statusEffectId] = effect.timeDuration;
        }
    }

    static void DropUnsaved(Player player)
    {
        var kept = player.Character.StatusEffects;
        foreach (var id in kept.Keys.ToArray())
        {
            if (ServerTables.All.GetStatusEffect(id) is not { isDBSave: true })
                kept.Remove(id);
        }
    }

    static bool OutlastsZone(StatusEffect row) => row.isZoneKeep || row.isDBSave;

    static long NowInMilliseconds(Actor actor) => (long)(actor.Zone.Now * 1000);

    /// <summary>Copies an effect, because the original can change before the message is sent.</summary>
    static CharStatusEffect Copy(CharStatusEffect effect) => new()
    {
        statusEffectId = effect.statusEffectId, statusEffect = effect.statusEffect, timeDuration = effect.timeDuration, deletedFlag = effect.deletedFlag,
        attackerzId = effect.attackerzId,
    };

    /// <summary>Returns two stats, in percent: the chance to resist a debuff, and the reduction of its duration.</summary>
    static (eStat Immune, eStat Decrease) StatsAgainst(eStatusEffectType ailment) => ailment switch
    {
        eStatusEffectType.Bleeding => (eStat.ImmuneBleed, eStat.DecreaseBleed),
        eStatusEffectType.Poison => (eStat.ImmunePoison, eStat.DecreasePoison),
        eStatusEffectType.Burn => (eStat.ImmuneBurn, eStat.DecreaseBurn),
        eStatusEffectType.Stun => (eStat.ImmuneStun, eStat.DecreaseStun),
        eStatusEffectType.Hold => (eStat.ImmuneHold, eStat.DecreaseHold),
        _ => (eStat.None, eStat.None),
    };
}
