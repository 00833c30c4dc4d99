using Engine;
using VYRShareLib;

namespace VYRClient;

// The character's equipment. Players show their class's base items in empty slots.
public partial class ZoneCharacterControl
{
    /// <summary>Id of the effect that the loaded bullets add to normal attacks; 0 if there is none.</summary>
    public int effectIDRaceDmgBullet;

    int weaponBulletItemId;
    uint weaponBulletRaceEffectKey, weaponBulletItemTypeEffectKey;
    bool showHelmet = true;

    /// <summary>Item id of the worn costume, which may replace the models of weapons; 0 without one.</summary>
    public int CostumeId => Tables.GetItemData(charAi.equipLookId) is { } look && look.IsCostume() ? look.itemId : 0;

    public int GetBaseItemId(eEquipSlot equipSlot)
    {
        if (charAi.characterStatData?.User is not { } user)
            return 0;
        return equipSlot switch
        {
            eEquipSlot.WeaponMain or eEquipSlot.WeaponTwo => user.baseWeapon,
            eEquipSlot.WeaponSub => Tables.GetItemData(charAi.weaponMainId) is { equipSlot: eEquipSlot.WeaponTwo } ? 0 : user.baseShield,
            eEquipSlot.Armor or eEquipSlot.Costume => user.baseArmor,
            _ => 0,
        };
    }

    [PublicAPI]
    public void SetBaseItemId()
    {
        if (charAi.weaponMainId == 0)
            charAi.SetEquipSlot(eEquipSlot.WeaponMain, GetBaseItemId(eEquipSlot.WeaponMain));
        if (charAi.weaponSubId == 0)
            charAi.SetEquipSlot(eEquipSlot.WeaponSub, GetBaseItemId(eEquipSlot.WeaponSub));
        if (charAi.equipLookId == 0)
            charAi.SetEquipSlot(eEquipSlot.Armor, GetBaseItemId(eEquipSlot.Armor));
    }

    /// <summary>Equips an item, or the class's default item if <paramref name="newItemId"/> is 0.</summary>
    /// <returns>whether another model starts to load, or the character's attacks have changed</returns>
    public bool EquipModel(int newItemId, eEquipSlot slot)
    {
        var id = newItemId > 0 ? newItemId : GetBaseItemId(slot);
        if (id == 0 && slot == eEquipSlot.WeaponSub)
            return TakeOffSubWeapon();
        if (Tables.GetItemData(id) is not { } item)
            return false;
        if (slot == eEquipSlot.WeaponTwo && newItemId > 0)
            EmptySubHand();
        // Passes item too, because newItemId is 0 for a default item.
        var isVisibleSlot = SetEquipId(newItemId, slot, item);
        var attacksChanged = UpdateExtendedAttacks();
        if (slot is eEquipSlot.Armor or eEquipSlot.Costume)
        {
            var isReplaced = SetCloth(id);
            return isReplaced || attacksChanged;
        }
        // Skips items that are not visible on the model, such as rings.
        if (!isVisibleSlot)
            return false;
        SetWeapon(id, CostumeId);
        UpdateBaseWeaponModel(slot, newItemId);
        return attacksChanged;
    }

    /// <summary>Stores the item's id, without changing the model. False if nothing was stored.</summary>
    /// <param name="newItemId">id of the item, or 0 if <paramref name="item"/> is the base item of the character's class</param>
    public bool SetEquipId(int newItemId, eEquipSlot slot, ItemData? item)
    {
        var isVisible = slot is eEquipSlot.WeaponMain or eEquipSlot.WeaponSub or eEquipSlot.WeaponTwo or eEquipSlot.Armor or eEquipSlot.Costume;
        if (item is null || !isVisible)
            return false;
        // A default weapon goes to WeaponMain, because WeaponTwo would also clear the sub weapon.
        var isBaseWeapon = slot == eEquipSlot.WeaponTwo && newItemId == 0;
        charAi.SetEquipSlot(isBaseWeapon ? eEquipSlot.WeaponMain : slot, item.itemId);
        return true;
    }

    /// <returns>true if the character's model is being replaced, false if it stays</returns>
    public bool SetCloth(int itemDataId)
    {
        if (Tables.GetItemData(itemDataId) is { } item)
            return SetModel(item.modelId);
        // "The item is not in the table ItemData."
        Log.Error($"ItemID : {itemDataId} 가 ItemData 테이블에 없습니다.");
        return false;
    }

    public void SetWeapon(int weaponId, int costumeId)
    {
        if (mModel == null || _controller.GetControlType<cBattleController>() is not { } fighter)
            return;
        fighter.SetWeaponId(mModel, weaponId, costumeId);
        if (rideModel != null && Tables.GetItemData(weaponId) is { } item && item.IsWeapon())
            mModel.RefreshRideAnimation(rideModel);
    }

    /// <summary>Shows the default shield if a change of weapon has left the second hand free.</summary>
    public void UpdateBaseWeaponModel(eEquipSlot slot, int newItemId)
    {
        var hasTakenOffTwoHanded = slot == eEquipSlot.WeaponTwo && newItemId < 1;
        var hasTakenOneHanded = slot == eEquipSlot.WeaponMain && newItemId >= 1;
        if (charAi.weaponSubId != 0 || !(hasTakenOffTwoHanded || hasTakenOneHanded))
            return;
        var shield = GetBaseItemId(eEquipSlot.WeaponSub);
        if (shield > 0)
            SetWeapon(shield, CostumeId);
    }

    public bool IsCheckedShowHelmet() => charAi.IsVisiblity((short)eEquipVisibilityFlag.Helm);
    [PublicAPI] public bool IsCheckedShowCostume() => charAi.IsVisiblity((short)eEquipVisibilityFlag.Costume);
    [PublicAPI] public bool IsHelmetModel() => mModel != null && _controller.GetControlType<cPC>() is { } player && player.IsHelmetModel();

    public void SetShowHelmetModel(bool show, bool isForce)
    {
        if (!isForce && show == showHelmet)
            return;
        showHelmet = show;
        if (mModel != null)
            _controller.GetControlType<cPC>()?.SetHairModel(showHelmet: show, charAi.IsAwakenClass());
    }

    /// <summary>Sets the loaded ammunition, and the effect that it adds to normal attacks.</summary>
    /// <param name="itemId">0 for no ammunition</param>
    public void EquipDmgBullet(int itemId)
    {
        if (itemId == weaponBulletItemId)
            return;
        weaponBulletItemId = itemId;
        if (itemId == 0)
            UnEquipRaceDmgBullet();
        else if (Tables.GetItemData(itemId) is { itemType: eItemType.raceDmg } bullets)
            SetBulletEffect(bullets.effectId);
    }

    public void UnEquipRaceDmgBullet() => SetBulletEffect(0);

    /// <summary>Plays the effect of the loaded bullets on the weapon. Runs after each normal attack.</summary>
    public void PlayBulletEffect()
    {
        if (effectIDRaceDmgBullet != 0 && mModel != null)
            PlayWeaponBulletEffect(effectIDRaceDmgBullet, charAi.characterClass, mModel.Object, charAi.weaponMainId);
    }

    public void PlayWeaponBulletEffect(int effectID, eCharacterClassType classType, SceneObject actor, int weaponItemID)
    {
        StopWeaponBulletEffect(ref weaponBulletRaceEffectKey);
        StopWeaponBulletEffect(ref weaponBulletItemTypeEffectKey);
        EffectManager.PlayWeaponEffect(effectID, classType, actor, weaponItemID, out weaponBulletRaceEffectKey, out weaponBulletItemTypeEffectKey);
    }

    public static void StopWeaponBulletEffect(ref uint key)
    {
        EffectManager.StopEffect(key);
        key = EffectManager.NullEffectKey;
    }

    void SetBulletEffect(int effectId)
    {
        effectIDRaceDmgBullet = effectId;
        if (mModel != null)
            mModel.SetBulletEffect(effectId);
    }

    /// <returns>whether the empty hand has changed the character's attacks</returns>
    bool TakeOffSubWeapon()
    {
        if (charAi.weaponSubId == 0)
            return false;
        EmptySubHand();
        charAi.SetEquipSlot(eEquipSlot.WeaponSub, 0);
        var mainId = charAi.weaponMainId != 0 ? charAi.weaponMainId : GetBaseItemId(eEquipSlot.WeaponMain);
        // Shows the main weapon again if it also uses the emptied hand.
        if (Tables.GetItemData(mainId) is { equipHand: eEquipHand.Left or eEquipHand.Dual })
            SetWeapon(mainId, CostumeId);
        return UpdateExtendedAttacks();
    }

    void EmptySubHand()
    {
        if (mModel != null && Tables.GetItemData(charAi.weaponSubId) is { } held)
            mModel.UnEquipWeapon(eEquipSlot.WeaponSub, held.equipHand);
    }

    /// <summary>Updates the extended attacks that some weapons have while the other hand is empty.</summary>
    /// <returns>whether the extended attacks were switched on or off</returns>
    bool UpdateExtendedAttacks()
    {
        var wasExtended = charAi.IsExtendWeapon;
        var isExtended = charAi.weaponSubId == 0 && charAi.GetInitExtendWeapon();
        charAi.SetWeaponAttackInfo(isExtended);
        if (mModel != null)
            mModel.SetWeaponState(isExtended);
        return isExtended != wasExtended;
    }
}
