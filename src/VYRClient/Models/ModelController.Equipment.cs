using Engine;
using VYRShareLib;
using static VYRClient.eCacheBoneType;

namespace VYRClient;

// Objects that are attached to the bones.
public partial class ModelController
{
    Equipment Gear => field ??= new(this);

    public static eCacheBoneType GetCacheBoneType(eEquipSlot slot, bool isRightHand) => slot switch
    {
        eEquipSlot.WeaponMain or eEquipSlot.WeaponSub or eEquipSlot.WeaponTwo => isRightHand ? Weapon_R : Weapon_L,
        eEquipSlot.Helm => Head,
        eEquipSlot.Gloves => Hand_R,
        eEquipSlot.Boots or eEquipSlot.Cloak or eEquipSlot.Necklace or eEquipSlot.Ring_L => Body,
        _ => Root,
    };

    public void EquipWeapon(int itemID) => EquipWeapon(itemID < 1 ? null : DataManager.Instance.GetItemData(itemID));
    public void EquipWeapon(ItemData? item) => Gear.Put(item);

    /// <summary>Equips the weapons that belong to the model of an NPC or monster.</summary>
    public void EquipWeapon(ModelData? m) => Gear.Put(m);

    public void EquipWeapon(string dataPath, string boneName, int effectId) => Gear.Load(dataPath, GetCacheBoneType(boneName), effectId);

    /// <param name="weapon">the costume's weapon; null to empty the hands</param>
    /// <param name="handType">hands that the weapon occupies</param>
    public void EquipCostumeWeapon(CostumeWeaponData? weapon, eEquipHand handType) => Gear.PutCostume(weapon, handType);

    public void UnEquipWeapon(eEquipSlot slot, eEquipHand hand) => Gear.TakeOff(slot, hand);
    [PublicAPI] public void UnEquipItemBone(eCacheBoneType type) => Gear.Empty(type);
    public void UnEquipAllItem() => Gear.Empty();
    [PublicAPI] public void ResetEquip() => Gear.Reset();

    /// <summary>Replaces the object on a bone, or removes it if <paramref name="obj"/> is null.</summary>
    /// <param name="obj">the object, which then belongs to the model</param>
    /// <param name="effectId">effect that plays on <paramref name="obj"/>, or on the model if <paramref name="obj"/> is null; 0 for none</param>
    [PublicAPI] public void SetEquipItemBone(SceneObject? obj, eCacheBoneType type, int effectId) => Gear.Attach(obj, type, effectId);

    public void ChangeWeaponBone(bool isBattleMode) => Gear.DrawOrSheathe(isBattleMode);

    /// <summary>Moves an attached object to another bone, together with its visual effect.</summary>
    [PublicAPI] public void ChangeEquipBone(eCacheBoneType from, eCacheBoneType to) => Gear.Move(from, to);

    /// <summary>Plays the clip of animated weapons: index 0 for sheathed, 1 for drawn.</summary>
    public void PlayWeaponAnimation(int index, bool smooth) => Gear.PlayWeaponClip(index, smooth);

    /// <summary>
    /// Sets <paramref name="renderers"/> to the renderers of the weapons, and backs up their materials for <see
    /// cref="RestoreWeaponMat"/>.
    /// </summary>
    public void BackupWaeaponMat(ref Renderer[]? renderers) => renderers = Gear.BackUpWeapons();

    public void RestoreWeaponMat() => Gear.RestoreWeapons();

    /// <summary>Backs up the materials of the object on a bone. Returns its renderers without those of effects.</summary>
    [PublicAPI] public List<Renderer>? BackupEquipMat(eCacheBoneType type) => Gear.BackUp(type);

    [PublicAPI] public bool RestoreEquipMat(eCacheBoneType type) => Gear.RestoreMaterials(type);

    protected override bool IsOwnRenderer(Renderer renderer) =>
        renderer.Object.Layer == baseLayer && !Equipment.IsOfEffect(renderer) && !Gear.Holds(renderer);

    /// <summary>Manages the objects on the bones, and moves weapons between hand and back.</summary>
    sealed class Equipment(ModelController self)
    {
        /// <summary>Indexes of the clips in the <see cref="AnimationController"/> of an animated weapon.</summary>
        const int SheathedClip = 0, DrawnClip = 1;

        static readonly eCacheBoneType[] EquipBones = [Head, Bottom, Body, Hand_R, Hand_L, Root, Weapon_R, Weapon_L, SocketWL, SocketWR];
        static readonly eCacheBoneType[] WeaponBones = [Weapon_L, Weapon_R, SocketWL, SocketWR];

        readonly Dictionary<Renderer, Material[]>?[] mOriginalWeaponMaterial = new Dictionary<Renderer, Material[]>?[BoneCount];
        readonly Transform?[] mEquipTransforms = new Transform?[BoneCount];
        readonly uint[] mEquipEffectKeys = new uint[BoneCount], _equipLoadKeys = new uint[BoneCount];
        AnimationController? aniWeaponR, aniWeaponL;

        public void Put(ItemData? item)
        {
            if (item is null)
                return;
            var isRight = item.IsRightHand() || item.IsDualWeapon();
            var own = GetCacheBoneType(item.equipSlot, isRight);
            var other = GetCacheBoneType(item.equipSlot, !isRight);
            if (item.equipHand != eEquipHand.None || item.IsTwoHanded())
                Load(item.prefab, own, item.effectId);
            if (item.IsDualWeapon())
                Load(item.prefab, other, item.effectId);
            else if (item.IsTwoHanded())
                Empty(other);
        }

        public void Put(ModelData? m)
        {
            if (m?.ModelingWeaponFileName is [{ Length: > 0 } right, ..])
                Load(right, Weapon_R, effectId: 0);
            if (m?.ModelingWeaponFileName is [_, { Length: > 0 } left, ..])
                Load(left, Weapon_L, effectId: 0);
        }

        public void PutCostume(CostumeWeaponData? weapon, eEquipHand handType)
        {
            if (handType is eEquipHand.Right or eEquipHand.Dual)
                PutCostumeOn(weapon, Weapon_R);
            if (handType is eEquipHand.Left or eEquipHand.Dual)
                PutCostumeOn(weapon, Weapon_L);
        }

        public void TakeOff(eEquipSlot slot, eEquipHand hand)
        {
            if (hand is eEquipHand.Right or eEquipHand.Dual)
                Empty(GetCacheBoneType(slot, isRightHand: true));
            // Includes the hand None, because helmets and other items that no hand holds have it.
            if (hand != eEquipHand.Right)
                Empty(GetCacheBoneType(slot, isRightHand: false));
        }

        public void Empty(eCacheBoneType type) => Attach(obj: null, type, effectId: 0);

        public void Empty()
        {
            foreach (var type in EquipBones)
                Empty(type);
        }

        /// <summary>Replaces the object on a bone. If <paramref name="obj"/> is null, the effect plays on the model itself.</summary>
        /// <param name="effectId">0 for none</param>
        public void Attach(SceneObject? obj, eCacheBoneType type, int effectId)
        {
            if (type >= __MAX__)
                return;
            var slot = (int)type;
            self.CancelLoad(ref _equipLoadKeys[slot]);
            // Ends the effect without a fade.
            EffectManager.DeleteEffect2(mEquipEffectKeys[slot]);
            mEquipEffectKeys[slot] = 0;
            // Unregisters the levels of detail of this hand's weapon, or of both weapons for other bones.
            if (type != Weapon_L)
                self.UnregiesterLOD(eModelPrefabType.weaponR);
            if (type != Weapon_R)
                self.UnregiesterLOD(eModelPrefabType.weapon);
            if (type is Weapon_L or Weapon_R)
            {
                var isLeft = type == Weapon_L;
                // Moves a sheathed weapon back to the hand, where Release removes it.
                Move(from: isLeft ? SocketWL : SocketWR, to: type);
                self.RegisterLOD(obj, isLeft ? eModelPrefabType.weapon : eModelPrefabType.weaponR);
                var ani = obj != null ? obj.GetComponent<AnimationController>() : null;
                if (isLeft)
                    aniWeaponL = ani;
                else
                    aniWeaponR = ani;
            }
            Release(type);
            if (obj != null)
            {
                obj.SetLayerDeep(self.baseLayer);
                obj.Transform.AttachTo(self.GetCacheBone(type));
                mEquipTransforms[slot] = obj.Transform;
                Show(obj.Transform, self.mVisible);
            }
            if (effectId != 0)
                mEquipEffectKeys[slot] = EffectManager.PlayEffect(effectId, obj != null ? obj : self.Object);
            DrawOrSheathe(self.IsBattleAniState());
        }

        public void DrawOrSheathe(bool isBattleMode)
        {
            if (!self.isWeaponSocket)
                return;
            // Moves the weapons from the back (SocketWL, SocketWR) to the hands (Weapon_L, Weapon_R), or the reverse.
            if (isBattleMode)
            {
                Move(from: SocketWL, to: Weapon_L);
                Move(from: SocketWR, to: Weapon_R);
            }
            else
            {
                Move(from: Weapon_L, to: SocketWL);
                Move(from: Weapon_R, to: SocketWR);
            }
            PlayWeaponClip(isBattleMode ? DrawnClip : SheathedClip, smooth: true);
        }

        public void Move(eCacheBoneType from, eCacheBoneType to)
        {
            if (from >= __MAX__ || to >= __MAX__)
                return;
            var item = mEquipTransforms[(int)from];
            if (item == null || self.GetCacheBone(to) is not { } bone)
                return;
            item.AttachTo(bone);
            mEquipTransforms[(int)from] = null;
            mEquipTransforms[(int)to] = item;
            var materials = mOriginalWeaponMaterial[(int)from];
            mOriginalWeaponMaterial[(int)from] = null;
            mOriginalWeaponMaterial[(int)to] = materials;
        }

        public void PlayWeaponClip(int index, bool smooth)
        {
            if (aniWeaponL != null)
                aniWeaponL.PlayBase(index, smooth);
            if (aniWeaponR != null)
                aniWeaponR.PlayBase(index, smooth);
        }

        public Renderer[] BackUpWeapons() => [.. WeaponBones.SelectMany(type => BackUp(type) ?? [])];

        public void RestoreWeapons()
        {
            foreach (var type in WeaponBones)
                RestoreMaterials(type);
        }

        public List<Renderer>? BackUp(eCacheBoneType type)
        {
            var item = type < __MAX__ ? mEquipTransforms[(int)type] : null;
            if (item == null)
                return null;
            var renderers = item.Object.AllInChildren<Renderer>(inactiveToo: true);
            renderers.RemoveAll(IsOfEffect);
            mOriginalWeaponMaterial[(int)type] ??= renderers.ToDictionary(static renderer => renderer, static renderer => renderer.Materials);
            return renderers;
        }

        public bool RestoreMaterials(eCacheBoneType type)
        {
            if (type >= __MAX__ || mOriginalWeaponMaterial[(int)type] is not { } backup)
                return false;
            Restore(backup);
            mOriginalWeaponMaterial[(int)type] = null;
            return true;
        }

        public void SetLayer(int layer)
        {
            foreach (var item in mEquipTransforms)
            {
                if (item != null)
                    item.Object.Layer = layer;
            }
        }

        public void Show(bool visible)
        {
            foreach (var item in mEquipTransforms)
                Show(item, visible);
        }

        public bool Holds(Renderer renderer) => Array.Exists(mEquipTransforms, item => item != null && renderer.Transform.IsUnder(item));

        public static bool IsOfEffect(Renderer renderer) => renderer.GetInParents<PrefabController>() != null;

        static void Show(Transform? item, bool visible)
        {
            if (item == null)
                return;
            foreach (var renderer in item.Object.AllInChildren<Renderer>(inactiveToo: true))
                renderer.Enabled = visible;
        }

        public void Load(string? dataPath, eCacheBoneType type, int effectId)
        {
            if (self.GetCacheBone(type) == null)
                return;
            self.LoadPart(dataPath ?? "", _equipLoadKeys, (int)type, item =>
            {
                if (item != null)
                    item.SetActive(true);
                // Attaches the item, or removes the current object if item is null.
                Attach(item, type, effectId);
            });
        }

        /// <summary>Attaches a costume's weapon, which may consist of an effect alone.</summary>
        void PutCostumeOn(CostumeWeaponData? weapon, eCacheBoneType type)
        {
            Empty(type);
            if (weapon is { prefab.Length: > 0 })
                Load(weapon.prefab, type, weapon.effectId);
            else if (weapon is not null)
                Attach(new SceneObject(type.ToString(), self.Object), type, weapon.effectId);
        }

        public void Reset()
        {
            for (var slot = 0; slot < BoneCount; slot++)
            {
                self.CancelLoad(ref _equipLoadKeys[slot]);
                EffectManager.StopEffect(mEquipEffectKeys[slot]);
                mEquipEffectKeys[slot] = 0;
                Release((eCacheBoneType)slot);
            }
            aniWeaponL = aniWeaponR = null;
        }

        /// <summary>Returns the object on a bone to the pool.</summary>
        void Release(eCacheBoneType type)
        {
            RestoreMaterials(type);
            var item = mEquipTransforms[(int)type];
            mEquipTransforms[(int)type] = null;
            if (item == null)
                return;
            Show(item, visible: true);
            item.SetParent(null, keepWorld: false);
            ResourceManager.PushGameobject(item);
        }
    }
}
