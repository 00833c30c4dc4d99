using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Death, growth, titles, the battle stance and the mount.</summary>
public partial class ZonePlayer
{
    const float WeaponInSeconds = 15;

    bool _isReservedShowGrowthGuidWhenZoneSpawn;
    float timeLastBattleState;

    /// <summary>The killer took something, which the restart popup tells.</summary>
    public bool isPkItemDroppedWhenDead { get; set; }

    /// <summary>The character stands with its weapon drawn.</summary>
    public bool IsBattleState => PC != null && PC.Model != null && PC.Model.IsBattleAniState();

    static UserCharacter? Record => AccountInfo.Instance.GetCurrentCharaceter();

    public void OnDeadUI_UseExitZone(PopUpMessageBox.ePopupResult result, object? userObject) => ZoneUtil.SendZoneLeave(eZoneChangeType.None);

    public void ReserveShowGrowthGuidWhenZoneSpawn() => _isReservedShowGrowthGuidWhenZoneSpawn = true;

    public void AddExp(long gainExp, long totalExp)
    {
        Record?.exp = totalExp;
        if (PC == null)
            return;
        Ai.exp = totalExp;
        PC.EventUpdateStat(eStatEvent.Exp);
        // What a death takes is not taken from the quests that count experience.
        if (gainExp <= 0)
            return;
        PC.PlayEffect((int)EffectManager.eEffectId.GainExp);
        Ai.questEvents?.OnGainExp(gainExp);
    }

    public void TotalSP(int totalSP) => Record?.totalSP = totalSP;

    /// <summary>What a mission gives arrives in messages of its own.</summary>
    public void RewardMission(long gold, long exp, int sp, List<Item>? items) { }

    public bool AddTitle(byte titleId)
    {
        if (EffectOfTitle(titleId) is not { } effect)
            return false;
        Ai.ApplyStatusEffect(Ai, effect, 0, 0, null);
        return true;
    }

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
            SendBattleWait(curEnemy.Get());
        if (PC.Model != null)
            PC.Model.SetBattleAniState(battle, weaponAni, forceSet, skipAni);
        if (battle)
            timeLastBattleState = Clock.Time;
        else
            ClearAggroTable();
    }

    /// <summary>Puts the weapon away when the fight is long over.</summary>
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

    /// <summary>Asks to mount; the character sits up when the server has agreed.</summary>
    public void RideAction(bool isAuto)
    {
        if (!Own.IsRide && !IsBattleState)
            SendRide(eObjectActionType.Active);
    }

    /// <returns>True when the server was told.</returns>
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

    /// <returns>The effect of the bullet, 0 when none was fired.</returns>
    public int ConsumeRaceDmgBullet(int itemId)
    {
        if (itemId == 0 || DataManager.Instance.GetItemData(itemId) is not { } row)
            return 0;
        if (!row.IsRaceDmgBullet() || !Ai.CanUseRaceDmgBullet())
            return 0;
        var bullets = Ai.GetRaceDmgBulletItem()!;
        InventoryManager.instance.RemoveItem(bullets.mId, Ai.GetRaceDmgBulletItemCount(), eInventoryType.Backpack, true);
        Ai.questEvents?.OnUseItemBySystem(itemId, row.itemType, 1);
        ShowItemCount(bullets);
        return row.effectId;
    }

    /// <summary>The slot has another skill now, or none.</summary>
    public void ChangeSkillSlot(eSkillSlot skillSlot, SkillSequence? skill)
    {
        if (skill != null && !skill.skillSlot.IsSlotSkill())
            return;
        if (skill != null && PC != null && PC.Model != null)
            PC.Model.LoadSkill(skill, callback: null, useAsync: true, Ai.IsExtendWeapon);
        if (HasHud(out var hud))
            hud.UpdateSkillButton(skillSlot);
    }

    public bool CanChangeSkillSlot() => currentState is eState.Idle or eState.Move or eState.Chase or eState.NormalAttack;
}
