using Engine;
using VYRShareLib;

namespace VYRClient;

// Death, experience, titles, the battle stance and the mount.
public partial class ZonePlayer
{
    const float WeaponInSeconds = 15;

    bool _isReservedShowGrowthGuidWhenZoneSpawn;
    float timeLastBattleState;

    /// <summary>Whether the player lost an item when he was killed. <see cref="OnDead"/> resets it.</summary>
    public bool isPkItemDroppedWhenDead { get; set; }

    /// <summary>Whether the character has drawn its weapon.</summary>
    public bool IsBattleState => PC != null && PC.Model != null && PC.Model.IsBattleAniState();

    static UserCharacter? Record => AccountInfo.Instance.GetCurrentCharaceter();

    [PublicAPI] public void OnDeadUI_UseExitZone(PopUpMessageBox.ePopupResult result, object? userObject) => ZoneUtil.SendZoneLeave(eZoneChangeType.None);

    public void ReserveShowGrowthGuidWhenZoneSpawn() => _isReservedShowGrowthGuidWhenZoneSpawn = true;

    public void AddExp(long gainExp, long totalExp)
    {
        Record?.exp = totalExp;
        if (PC == null)
            return;
        Ai.exp = totalExp;
        PC.EventUpdateStat(eStatEvent.Exp);
        // Skips the effect and the quests if no experience was gained, for example after a death.
        if (gainExp <= 0)
            return;
        PC.PlayEffect((int)EffectManager.eEffectId.GainExp);
        Ai.questEvents?.OnGainExp(gainExp);
    }

    public void TotalSP(int totalSP) => Record?.totalSP = totalSP;

    /// <summary>Does nothing, because no message contains the reward of a mission.</summary>
    [PublicAPI] public void RewardMission(long gold, long exp, int sp, List<Item>? items) { }

    [PublicAPI]
    public bool AddTitle(byte titleId)
    {
        if (EffectOfTitle(titleId) is not { } effect)
            return false;
        // A customDuration of 0 uses the duration from the table row.
        Ai.ApplyStatusEffect(Ai, effect, tCreate: 0, customDuration: 0, uSE: null);
        return true;
    }

    [PublicAPI]
    public bool RemoveTitle(byte titleId)
    {
        if (EffectOfTitle(titleId) is not { } effect)
            return false;
        Ai.RemovePassiveStatusEffect(effect);
        return true;
    }

    StatusEffect? EffectOfTitle(byte titleId) => PC != null ? DataManager.Instance.loaderTitle.GetTitleData(titleId)?.statusEffect : null;

    public void SetBattleState(bool battle, bool weaponAni, bool forceSet, bool skipAni)
    {
        if (PC == null)
            return;
        if (battle && !IsBattleState)
            // Notifies the server that the character draws its weapon.
            SendBattleWait(curEnemy.Get());
        if (PC.Model != null)
            PC.Model.SetBattleAniState(battle, weaponAni, forceSet, skipAni);
        if (battle)
            timeLastBattleState = Clock.Time;
        else
            ClearAggroTable();
    }

    /// <summary>Sheathes the weapon outside battle, unless <see cref="SetBattleState"/> drew it within the last <see cref="WeaponInSeconds"/>.</summary>
    /// <returns>false if nothing has changed</returns>
    [PublicAPI]
    public bool WeaponIn()
    {
        if (!IsBattleState || Ai.IsBattle() || Clock.Time - timeLastBattleState < WeaponInSeconds)
            return false;
        SetBattleState(battle: false, weaponAni: true, forceSet: false, skipAni: false);
        return true;
    }

    public void ToggleRide()
    {
        if (Own.IsRide)
            UnRide();
        else if (IsBattleState)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else
            RideAction(isAuto: false);
    }

    /// <summary>Requests to mount. The character mounts when the server accepts.</summary>
    /// <param name="isAuto">is not used</param>
    public void RideAction(bool isAuto)
    {
        if (!Own.IsRide && !IsBattleState)
            SendRide(eObjectActionType.Active);
    }

    /// <returns>true if the dismount was reported to the server</returns>
    public bool UnRide()
    {
        if (!Own.IsRide)
            return false;
        Own.UnRide();
        return SendRide(eObjectActionType.Deactive);
    }

    static bool SendRide(eObjectActionType action)
    {
        var mId = InventoryManager.instance.GetEquipedItem_mId_BySlot(eEquipSlot.Ride);
        if (mId == 0)
            return false;
        ZonePacketHandler.SendObjectAction(mId, action, eObjectType.Ride);
        return true;
    }

    /// <param name="itemId">item id of the loaded bullets; 0 for none</param>
    /// <returns>id of the bullet's effect, or 0 if no bullet was used</returns>
    public int ConsumeRaceDmgBullet(int itemId)
    {
        if (itemId == 0 || DataManager.Instance.GetItemData(itemId) is not { } row)
            return 0;
        if (!row.IsRaceDmgBullet() || !Ai.CanUseRaceDmgBullet())
            return 0;
        var bullets = Ai.GetRaceDmgBulletItem()!;
        var bulletsPerShot = Ai.GetRaceDmgBulletItemCount();
        InventoryManager.instance.RemoveItem(bullets.mId, bulletsPerShot, eInventoryType.Backpack, isUpdateInventory: true);
        // Counts one use for quests, even if the shot took several bullets.
        Ai.questEvents?.OnUseItemBySystem(itemId, row.itemType, count: 1);
        ShowItemCount(bullets);
        return row.effectId;
    }

    /// <summary>Updates the button of a slot whose skill was replaced or removed, and loads the new skill.</summary>
    public void ChangeSkillSlot(eSkillSlot skillSlot, SkillSequence? skill)
    {
        // Skips skills without a button, such as passive skills.
        if (skill != null && !skill.skillSlot.IsSlotSkill())
            return;
        if (skill != null && PC != null && PC.Model != null)
            PC.Model.LoadSkill(skill, callback: null, useAsync: true, Ai.IsExtendWeapon);
        if (HasHud(out var hud))
            hud.UpdateSkillButton(skillSlot);
    }

    public bool CanChangeSkillSlot() => currentState is eState.Idle or eState.Move or eState.Chase or eState.NormalAttack;
}
