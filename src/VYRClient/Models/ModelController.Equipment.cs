using Engine;
using VYRShareLib;
using static VYRClient.eCacheBoneType;

namespace VYRClient;

/// <summary>What hangs on the bones: weapons above all, which move between hands and back with the stance.</summary>
public partial class ModelController
{
    static readonly eCacheBoneType[] EquipBones = [Head, Bottom, Body, Hand_R, Hand_L, Root, Weapon_R, Weapon_L, SocketWL, SocketWR];
    static readonly eCacheBoneType[] WeaponBones = [Weapon_L, Weapon_R, SocketWL, SocketWR];

    readonly Dictionary<Renderer, Material[]>?[] mOriginalWeaponMaterial = new Dictionary<Renderer, Material[]>?[BoneCount];
    readonly Transform?[] mEquipTransforms = new Transform?[BoneCount];
    readonly uint[] mEquipEffectKeys = new uint[BoneCount], _equipLoadKeys = new uint[BoneCount];
    AnimationController? aniWeaponR, aniWeaponL;

    public static eCacheBoneType GetCacheBoneType(eEquipSlot slot, bool isRightHand) => slot switch
    {
        eEquipSlot.WeaponMain or eEquipSlot.WeaponSub or eEquipSlot.WeaponTwo => isRightHand ? Weapon_R : Weapon_L,
        eEquipSlot.Helm => Head,
        eEquipSlot.Gloves => Hand_R,
        eEquipSlot.Boots or eEquipSlot.Cloak or eEquipSlot.Necklace or eEquipSlot.Ring_L => Body,
        _ => Root,
    };

    public void EquipWeapon(int itemID) => EquipWeapon(itemID < 1 ? null : DataManager.Instance.GetItemData(itemID));

    public void EquipWeapon(ItemData? item)
    {
        if (item is null)
            return;
        var isRight = item.IsRightHand() || item.IsDualWeapon();
        var (own, other) = (GetCacheBoneType(item.equipSlot, isRight), GetCacheBoneType(item.equipSlot, !isRight));
        if (item.equipHand != eEquipHand.None || item.IsTwoHanded())
            EquipItemBone(item.prefab, own, item.effectId);
        if (item.IsDualWeapon())
            EquipItemBone(item.prefab, other, item.effectId);
        else if (item.IsTwoHanded())
            UnEquipItemBone(other);
    }

    /// <summary>The weapons that come with an NPC's or a monster's model.</summary>
    public void EquipWeapon(ModelData? m)
    {
        if (m?.ModelingWeaponFileName is [{ Length: > 0 } right, ..])
            EquipItemBone(right, Weapon_R, 0);
        if (m?.ModelingWeaponFileName is [_, { Length: > 0 } left, ..])
            EquipItemBone(left, Weapon_L, 0);
    }

    public void EquipWeapon(string dataPath, string boneName, int effectId) => EquipItemBone(dataPath, GetCacheBoneType(boneName), effectId);

    /// <param name="weapon">none leaves the hands empty</param>
    /// <param name="handType">the hands that it takes</param>
    public void EquipCostumeWeapon(CostumeWeaponData? weapon, eEquipHand handType)
    {
        if (handType is eEquipHand.Right or eEquipHand.Dual)
            EquipCostumItemBone(weapon, Weapon_R);
        if (handType is eEquipHand.Left or eEquipHand.Dual)
            EquipCostumItemBone(weapon, Weapon_L);
    }

    public void UnEquipWeapon(eEquipSlot slot, eEquipHand hand)
    {
        if (hand is eEquipHand.Right or eEquipHand.Dual)
            UnEquipItemBone(GetCacheBoneType(slot, true));
        if (hand != eEquipHand.Right)
            UnEquipItemBone(GetCacheBoneType(slot, false));
    }

    public void UnEquipItemBone(eCacheBoneType type) => SetEquipItemBone(null, type, 0);

    public void UnEquipAllItem()
    {
        foreach (var type in EquipBones)
            UnEquipItemBone(type);
    }

    public void ResetEquip() => InitEquip();

    /// <summary>Hangs an object, or nothing, on a bone in place of what was there or was on its way there.</summary>
    /// <param name="obj">the model's from now on</param>
    /// <param name="type">the bone</param>
    /// <param name="effectId">plays on the object, or without one on the model; 0 for none</param>
    public void SetEquipItemBone(SceneObject? obj, eCacheBoneType type, int effectId)
    {
        if (type >= __MAX__)
            return;
        var slot = (int)type;
        DropLoad(ref _equipLoadKeys[slot]);
        EffectManager.DeleteEffect2(mEquipEffectKeys[slot]);
        mEquipEffectKeys[slot] = 0;
        if (type != Weapon_L)
            UnregiesterLOD(eModelPrefabType.weaponR);
        if (type != Weapon_R)
            UnregiesterLOD(eModelPrefabType.weapon);
        if (type is Weapon_L or Weapon_R)
        {
            var isLeft = type == Weapon_L;
            ChangeEquipBone(isLeft ? SocketWL : SocketWR, type);
            RegisterLOD(obj, isLeft ? eModelPrefabType.weapon : eModelPrefabType.weaponR);
            (isLeft ? ref aniWeaponL : ref aniWeaponR) = obj != null ? obj.GetComponent<AnimationController>() : null;
        }
        ReleaseEquipment(type);
        if (obj != null)
        {
            obj.SetLayerDeep(baseLayer);
            obj.Transform.HangOn(GetCacheBone(type));
            ShowEquipment(mEquipTransforms[slot] = obj.Transform, mVisible && !AwaitsHair);
        }
        if (effectId != 0)
            mEquipEffectKeys[slot] = EffectManager.PlayEffect(effectId, obj != null ? obj : Object);
        ChangeWeaponBone(IsBattleAniState());
    }

    public void ChangeWeaponBone(bool isBattleMode)
    {
        if (!isWeaponSocket)
            return;
        ChangeEquipBone(isBattleMode ? SocketWL : Weapon_L, isBattleMode ? Weapon_L : SocketWL);
        ChangeEquipBone(isBattleMode ? SocketWR : Weapon_R, isBattleMode ? Weapon_R : SocketWR);
        PlayWeaponAnimation(isBattleMode ? 1 : 0, true);
    }

    /// <summary>Moves what hangs on one bone to another. Its effect follows it by itself.</summary>
    public void ChangeEquipBone(eCacheBoneType from, eCacheBoneType to)
    {
        if (from >= __MAX__ || mEquipTransforms[(int)from] is not { } item || item == null || GetCacheBone(to) is not { } bone)
            return;
        item.HangOn(bone);
        (mEquipTransforms[(int)from], mEquipTransforms[(int)to]) = (null, item);
        (mOriginalWeaponMaterial[(int)from], mOriginalWeaponMaterial[(int)to]) = (null, mOriginalWeaponMaterial[(int)from]);
    }

    /// <summary>Lets weapons that move by themselves play: 0 as they are sheathed, 1 as they are drawn.</summary>
    public void PlayWeaponAnimation(int index, bool smooth)
    {
        if (aniWeaponL != null)
            aniWeaponL.PlayBase(index, smooth);
        if (aniWeaponR != null)
            aniWeaponR.PlayBase(index, smooth);
    }

    /// <summary>Gives the weapons' renderers to an effect that changes their materials.</summary>
    public void BackupWaeaponMat(ref Renderer[]? renderers) => renderers = [.. WeaponBones.SelectMany(type => BackupEquipMat(type) ?? [])];

    public void RestoreWeaponMat()
    {
        foreach (var type in WeaponBones)
            RestoreEquipMat(type);
    }

    /// <summary>The renderers of what hangs on a bone, without those of its effects. An older backup stays.</summary>
    public List<Renderer>? BackupEquipMat(eCacheBoneType type)
    {
        if (type >= __MAX__ || mEquipTransforms[(int)type] is not { } item || item == null)
            return null;
        var renderers = item.Object.AllInChildren<Renderer>(true);
        renderers.RemoveAll(IsOfEffect);
        mOriginalWeaponMaterial[(int)type] ??= renderers.ToDictionary(static renderer => renderer, static renderer => renderer.Materials);
        return renderers;
    }

    public bool RestoreEquipMat(eCacheBoneType type)
    {
        if (type >= __MAX__ || mOriginalWeaponMaterial[(int)type] is not { } backup)
            return false;
        Restore(backup);
        mOriginalWeaponMaterial[(int)type] = null;
        return true;
    }

    protected override bool IsOwnRenderer(Renderer renderer) =>
        renderer.Object.Layer == baseLayer && !IsOfEffect(renderer) && !Array.Exists(mEquipTransforms, item => item != null && renderer.Transform.IsUnder(item));

    static bool IsOfEffect(Renderer renderer) => renderer.GetInParents<PrefabController>() != null;

    static void ShowEquipment(Transform? item, bool visible)
    {
        if (item == null)
            return;
        foreach (var renderer in item.Object.AllInChildren<Renderer>(true))
            renderer.Enabled = visible;
    }

    void EquipItemBone(string? dataPath, eCacheBoneType type, int effectId)
    {
        if (GetCacheBone(type) == null)
            return;
        LoadPart(dataPath ?? "", _equipLoadKeys, (int)type, item =>
        {
            if (item != null)
                item.SetActive(true);
            SetEquipItemBone(item, type, effectId);
        });
    }

    /// <summary>A costume's weapon may be an effect alone.</summary>
    void EquipCostumItemBone(CostumeWeaponData? weapon, eCacheBoneType type)
    {
        UnEquipItemBone(type);
        if (weapon is { prefab.Length: > 0 })
            EquipItemBone(weapon.prefab, type, weapon.effectId);
        else if (weapon is not null)
            SetEquipItemBone(new SceneObject(type.ToString(), Object), type, weapon.effectId);
    }

    void InitEquip()
    {
        for (var slot = 0; slot < BoneCount; slot++)
        {
            DropLoad(ref _equipLoadKeys[slot]);
            EffectManager.StopEffect(mEquipEffectKeys[slot]);
            mEquipEffectKeys[slot] = 0;
            ReleaseEquipment((eCacheBoneType)slot);
        }
        aniWeaponL = aniWeaponR = null;
    }

    /// <summary>What goes to the pool is neither tinted nor hidden.</summary>
    void ReleaseEquipment(eCacheBoneType type)
    {
        RestoreEquipMat(type);
        var item = mEquipTransforms[(int)type];
        mEquipTransforms[(int)type] = null;
        if (item == null)
            return;
        ShowEquipment(item, true);
        item.SetParent(null, false);
        ResourceManager.PushGameobject(item);
    }
}
