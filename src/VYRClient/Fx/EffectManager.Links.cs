using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Plays link effects (table rows that refer to other effects), hit effects and projectiles.
public partial class EffectManager
{
    /// <summary>Metres by which <see cref="PlayBlowEffect"/> moves an effect on the player's own character towards the attacker.</summary>
    const float TowardsAttacker = 0.45f;

    /// <summary>Plays the target effect of a link effect (a table row that refers to several effects).</summary>
    public static uint PlayTargetLinkEffect(int effectId, SceneObject? target)
    {
        if (target == null || GetEffectData(effectId) is not EffectLinkData { isTargetLink: true } link)
            return NullEffectKey;
        return PlayEffect(FindLink(link, eLinkEffectType.Target), target);
    }

    /// <summary>Plays a link effect's hit effect on the side towards the attacker.</summary>
    /// <param name="direction">vector from the attacker to the model, not normalized</param>
    /// <param name="remoteHit">whether a projectile has hit; the effect then also tilts up or down</param>
    public static uint PlayHitLinkEffect(int effectId, ModelBase? model, Vector3 direction, bool remoteHit)
    {
        if (model == null || GetEffectData(effectId) is not EffectLinkData link)
            return NullEffectKey;
        var hitEffectId = FindLink(link, eLinkEffectType.Hit);
        if (hitEffectId == 0)
            return NullEffectKey;
        if (direction == Vector3.Zero)
            direction = model.Transform.Forward;
        var distance = Math.Min(model.GetModelSize(), direction.Length());
        var back = -Vector3.Normalize(direction);
        var facing = remoteHit ? back : back with { Y = 0 };
        return PlayEffect(hitEffectId, model.Transform.Position, Angles.LookRotation(facing, Vector3.UnitY),
            model.Object, new EffectProperty(back * distance), NullEffectKey);
    }

    /// <summary>Plays a hit effect that points in the direction of the hit.</summary>
    public static uint PlayBlowEffect(eEffectId effectId, ModelBase model, Vector3 direction)
    {
        var level = direction with { Y = 0 };
        if (level == Vector3.Zero)
            return PlayEffect((int)effectId, model.Transform.Position, model.Transform.Rotation, model.Object, property: default, NullEffectKey);
        var isOwn = model is ModelController { IsOwn: true };
        var offset = isOwn ? Vector3.Normalize(level) * -TowardsAttacker : Vector3.Zero;
        var facing = Angles.LookRotation(level, Vector3.UnitY);
        return PlayEffect((int)effectId, model.Transform.Position, facing, model.Object, new EffectProperty(offset), NullEffectKey);
    }

    /// <summary>Plays the effects that a link effect has for the actor's class and weapon.</summary>
    public static void PlayWeaponEffect(int effectId, eCharacterClassType classType, SceneObject? actor,
        int weaponItemID, out uint raceEffectKey, out uint itemTypeEffectKey)
    {
        raceEffectKey = itemTypeEffectKey = NullEffectKey;
        if (GetEffectData(effectId) is not EffectLinkData link)
            return;
        // Index of the class in raceEffect.
        var race = classType switch
        {
            eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => 1,
            eCharacterClassType.Sword or eCharacterClassType.AwakenSword => 2,
            eCharacterClassType.Range or eCharacterClassType.AwakenRange => 3,
            eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => 4,
            _ => 0,
        };
        if (link.isRaceLink && race < link.raceEffect!.Count)
            raceEffectKey = PlayEffect(link.raceEffect[race], actor);
        if (weaponItemID == 0 || DataManager.Instance.loaderItem?.GetItemData(weaponItemID) is not { } weapon)
            return;
        if (link.GetWeaponEffectID(weapon.itemType, out var weaponEffect))
            itemTypeEffectKey = PlayEffect(weaponEffect, actor);
    }

    /// <summary>Creates a projectile, invisible until its flight begins. Null for effects of other types.</summary>
    public static RemoteController? GetRemoteEffect(int effectId, Vector3 position, Quaternion rotation)
    {
        if (GetEffectData(effectId) is not { type: eEffectType.Remote } row)
            return null;
        var effect = Make(row, position, rotation, actor: null, property: default, NullEffectKey) as RemoteEffect;
        return effect?.GetRemoteControler();
    }

    /// <summary>Clears the key of an ended effect in the link effect that has started it.</summary>
    public static void NotifyDeletedEffectKey(uint parentKey, uint key) => (Playing(parentKey) as LinkEffect)?.SetDeletedEffectKey(key);

    static int FindLink(EffectLinkData link, eLinkEffectType type)
    {
        foreach (var linked in CollectionsMarshal.AsSpan(link.linkEffects))
        {
            if (linked.linkEffectType == type)
                return linked.linkEffectID;
        }
        return 0;
    }
}
