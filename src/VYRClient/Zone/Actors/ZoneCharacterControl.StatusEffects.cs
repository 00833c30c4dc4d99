/*
 * Feeds a character's status effects into charAi and keeps pets, visuals and animations in step
 * with them. ResetStatusEffectList replaces the whole set, while ApplyStatusEffectList changes
 * only the listed effects; both give each record its table row and then add or remove it.
 * AddStatusEffect attaches two callbacks to the record, through which charAi starts and stops the
 * visible part. The key in effect.effectKey links the two. The list methods only collect refresh
 * bits, which their callers pass to UpdateDirtyFlagExcution.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Applies status effects to CharacterAi, and shows the effects that it accepts.
public partial class ZoneCharacterControl
{
    const float SecondsOfForcedMove = 1;

    /// <summary>
    /// Created by the first AddStatusEffect and then reused, so that later effects need no new
    /// delegates.
    /// </summary>
    OnEventStatusEffect? _onAdded, _onRemoved;

    public void ResetStatusEffectList(List<CharStatusEffect> list, ref int refresh)
    {
        // Copies the list: the caller may pass the character's own list, which ClearStatusEffect empties.
        CharStatusEffect[] records = [.. list];
        // Must come before the clearing: if the new list is empty, ApplyStatusEffects sets no
        // bits, and the loss of the old effects would not be refreshed.
        if (charAi.HaveStatusEffect())
            refresh |= RefreshBits.Stats | RefreshBits.Buffs;
        // Saves the delete flags, because ClearStatusEffect may change them.
        var deleteFlags = Array.ConvertAll(records, static record => record.DeleteFlag);
        ClearStatusEffect();
        // Without this, a record from the character's own list could count as deleted, and
        // ApplyStatusEffects would remove it instead of adding it again.
        for (var i = 0; i < records.Length; i++)
            records[i].DeleteFlag = deleteFlags[i];
        ApplyStatusEffects(records, ref refresh);
    }

    public void ApplyStatusEffectList(List<CharStatusEffect> list, ref int refresh) => ApplyStatusEffects([.. list], ref refresh);

    /// <summary>
    /// Needs effect.statusEffect to be set, because both callbacks read it.
    /// </summary>
    public void AddStatusEffect(CharStatusEffect effect)
    {
        // If no character in the zone has this id, effect.attacker keeps its value.
        if (GetZoneCharacterControl(effect.attackerzId) is { } attacker)
            effect.attacker = attacker.charAi;
        _onAdded ??= OnAddStatusEffect;
        _onRemoved ??= OnRemoveStatusEffect;
        // Must precede ApplyStatusEffect, which triggers the added callback.
        effect.SetOnRemovedDelegate(onAdded: _onAdded, onRemoved: _onRemoved);
        // ApplyStatusEffect ignores tCreate.
        var applied = charAi.ApplyStatusEffect(effect.attacker, effect.statusEffect, tCreate: 0, effect.timeDuration, effect);
        if (applied is not null)
            PrintBattleLog(applied);
    }

    /// <summary>
    /// Matches by id, so a record from the server can remove an effect held as a different object.
    /// </summary>
    public void RemoveStatusEffect(CharStatusEffect effect) =>
        charAi.RemoveCharStatusEffect(effect.statusEffectId, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);

    public void ClearStatusEffect()
    {
        var effects = charAi.GetStatusEffectList();
        // Loops over a copy, because removals change the list, and that would break the
        // enumeration.
        foreach (var effect in effects.ToArray())
            RemoveStatusEffect(effect);
        // Also removes the effects that RemoveStatusEffect has skipped, because they were marked as deleted.
        effects.Clear();
    }

    public void DeadRemoveStatusEffect()
    {
        charAi.ClearStatusEffectByDead();
        EventUpdateBuff();
    }

    public void ApplyPassiveStatusEffect(StatusEffect se)
    {
        charAi.ApplyPassiveStatusEffect(se);
        EventUpdateStat(eStatEvent.Stat);
    }

    public void RemovePassiveStatusEffect(StatusEffect se)
    {
        charAi.RemovePassiveStatusEffect(se);
        EventUpdateStat(eStatEvent.Stat);
    }

    /// <summary>Plays the visual effects of all status effects on a newly loaded model.</summary>
    public void RestartEffectStatusEffectList()
    {
        foreach (var effect in charAi.GetStatusEffectList())
        {
            // Stops the old effect first, because its key is overwritten and it could not be
            // stopped later.
            EffectManager.StopEffect(effect.effectKey);
            effect.effectKey = PlayEffect(effect.statusEffect!.effectId);
            // Freezes the new model too, if a status effect has frozen the character.
            foreach (var unit in effect.statusEffect.unitList)
            {
                if (unit is { type: eStatusEffectUnit.Animation, amount: 0 } && mModel != null)
                    mModel.StartFreezeAnimator();
            }
        }
    }

    void ApplyStatusEffects(CharStatusEffect[] records, ref int refresh)
    {
        foreach (var record in records)
        {
            // Set for every record, even one without a table row; an empty array leaves refresh
            // unchanged.
            refresh |= RefreshBits.Stats | RefreshBits.Buffs;
            record.statusEffect = Tables.GetStatusEffect(record.statusEffectId);
            if (record.statusEffect is null)
                Log.Warning($"Character {charAi.zId} has status effect {record.statusEffectId}, which the tables lack");
            else if (record.IsDeleted())
                RemoveStatusEffect(record);
            else
                AddStatusEffect(record);
        }
    }

    void OnAddStatusEffect(CharStatusEffect effect)
    {
        var row = effect.statusEffect!;
        CreatePet(row.petId, debug: false);
        // The pet needs no model, but the rest does. RestartEffectStatusEffectList makes up for
        // the visual effect and the freeze once a model has loaded.
        if (mModel == null)
            return;
        effect.effectKey = PlayEffect(row.effectId);
        foreach (var unit in row.unitList)
        {
            switch (unit.type)
            {
                case eStatusEffectUnit.ForcePosRel or eStatusEffectUnit.ForcePos:
                    // Starts the model's movement. CharacterAi sets the destination right after this method.
                    StartAccelMove(unit.value, charAi.position, SecondsOfForcedMove);
                    break;
                // Amount 0 means freeze; another amount, such as 3, is played as the eAniTrigger
                // with that number.
                case eStatusEffectUnit.Animation when unit.amount == 0:
                    mModel.StartFreezeAnimator();
                    break;
                case eStatusEffectUnit.Animation:
                    PlayAni((eAniTrigger)unit.amount, target: null);
                    break;
            }
        }
    }

    void OnRemoveStatusEffect(CharStatusEffect effect)
    {
        var row = effect.statusEffect!;
        EffectManager.StopEffect(effect.effectKey);
        if (row.petId > 0)
            RemoveZonePetControl();
        if (mModel == null)
            return;
        foreach (var unit in row.unitList)
        {
            if (unit.type != eStatusEffectUnit.Animation)
                continue;
            var isFrozen = false;
            // Unfreezes the model, unless another status effect still freezes it.
            if (unit.amount == 0)
                isFrozen = !mModel.StopFreezeAnimator();
            // If amount is 0 and StopFreezeAnimator returns false, isFrozen is true and the model
            // stays still. A dead character keeps its death pose.
            if (!isFrozen && !charAi.IsDead())
                PlayAni(eAniTrigger.Wait, target: null);
        }
    }
}
