using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the server says has changed about the character.</summary>
public partial class ZoneCharacterControl
{
    public void ProcessCharacterUpdateEvent(CharacterUpdateEvent update)
    {
        foreach (var result in update.listActionResult)
        {
            var attacker = GetZoneCharacterControl(result.actorZID);
            // The player shows the own blows when the server answers them.
            if (attacker == null || !attacker.IsMyPC || result.type != eActionResultType.NormalAttack)
                ProcessActionResult(attacker == null ? 0 : attacker.SecondsUntilHit(result), result, attacker);
        }
        if (update.awakenCharacterId > 0 && update.awakenCharacterId != charAi.charId)
            charAi.CharacterAwaken(charAi.charId, update.awakenCharacterId);

        var refresh = 0;
        ApplyEquipment(update, ref refresh);
        ApplyStatusEffectList(update.listStatusEffect, ref refresh);
        ApplyCharacterUpdateEventDirtyFlag(update, ref refresh);
        UpdateDirtyFlagExcution(refresh);
    }

    /// <summary>False when it has these skills already. The player's own are the skill manager's.</summary>
    public bool ChangeSkillIdentity(Dictionary<eSkillSlot, SkillIdentity> skills)
    {
        if (IsMyPC)
            return false;
        var changed = false;
        foreach (var (slot, skill) in skills)
        {
            if (charInfo.skillIdentity.TryGetValue(slot, out var known) && known.IsSame(skill))
                continue;
            charInfo.skillIdentity[slot] = skill;
            changed = true;
        }
        return changed;
    }

    /// <summary>The order counts: the most life before the life, the mount before the state that mounts it.</summary>
    public void ApplyCharacterUpdateEventDirtyFlag(CharacterUpdateEvent update, ref int refresh)
    {
        if (Takes(update, eDirtyFlag.MaxHP, ref refresh, RefreshBits.Stats))
            SetMaxHP(update.maxHP, false);
        if (Takes(update, eDirtyFlag.HP, ref refresh, RefreshBits.Stats))
            SetHP(update.curHP, false);
        if (Takes(update, eDirtyFlag.Chao, ref refresh, RefreshBits.Stats | RefreshBits.Name))
            ApplyChao(update.chao);
        if (Takes(update, eDirtyFlag.Purple, ref refresh, RefreshBits.Stats | RefreshBits.Name))
            ApplyPurple(update.purple);
        if (Takes(update, eDirtyFlag.RideId, ref refresh, RefreshBits.Stats))
            SetRideId(update.rideId);
        if (Takes(update, eDirtyFlag.State, ref refresh, RefreshBits.Stats))
            ApplyState(update.charState);
        if (Takes(update, eDirtyFlag.MoveSpeed, ref refresh, RefreshBits.Stats))
            charAi.SetMoveSpeed(update.moveSpeed);
        if (Takes(update, eDirtyFlag.AttackSpeed, ref refresh, RefreshBits.Stats) && charAi.SetAttackRate(update.attackRatePer))
            ApplyAniAttackSpeed();
        if (Takes(update, eDirtyFlag.Level, ref refresh, RefreshBits.Stats))
            LevelUp(update.oldlevel, update.level, false);
        if (Takes(update, eDirtyFlag.Guild, ref refresh, RefreshBits.Billboard))
            EquipGuild(update.guildId, update.emblemId, update.guildName, false);
        if (Takes(update, eDirtyFlag.GuildEmblem, ref refresh, RefreshBits.Billboard))
            EquipGuildEmblem(update.emblemId, false);
        if (Takes(update, eDirtyFlag.ManorTitle, ref refresh, RefreshBits.Name))
            EquipManorTitle(update.manorTitle, false);
        if (update.IsDirty(eDirtyFlag.Party))
            charAi.SetPartyId(update.partyId);
        if (update.IsDirty(eDirtyFlag.EquipView))
            ApplyEquipView(update.equipView, ref refresh);
        if (update.IsDirty(eDirtyFlag.CharacterAwaken))
            SetShowHelmetModel(IsCheckedShowHelmet(), false);
    }

    /// <param name="refresh"><see cref="RefreshBits"/></param>
    public void UpdateDirtyFlagExcution(int refresh)
    {
        Tell((refresh & RefreshBits.Stats) != 0, eStatEvent.All);
        if ((refresh & RefreshBits.Buffs) != 0)
            EventUpdateBuff();
        if ((refresh & RefreshBits.Billboard) != 0 && _uiBillboard != null)
            _uiBillboard.Refresh();
        else
            RefreshName((refresh & RefreshBits.Name) != 0);
        if ((refresh & RefreshBits.Helmet) != 0)
        {
            if (charInfoState != eCharacterInfoState.Simple)
                SetShowHelmetModel(IsCheckedShowHelmet(), false);
            if (IsMyPC)
                ShowVisibility(eEquipVisibilityFlag.Helm);
        }
        if ((refresh & RefreshBits.Costume) != 0 && IsMyPC)
            ShowVisibility(eEquipVisibilityFlag.Costume);
    }

    static bool Takes(CharacterUpdateEvent update, eDirtyFlag flag, ref int refresh, int bits)
    {
        if (!update.IsDirty(flag))
            return false;
        refresh |= bits;
        return true;
    }

    void ApplyEquipment(CharacterUpdateEvent update, ref int refresh)
    {
        bool skillsChanged = ChangeSkillIdentity(update.skillIdentity), weaponChanged = false, bodyChanged = false;
        foreach (var equip in update.listCharacterEquip)
        {
            switch (equip.equipType)
            {
                case eEquipSlot.WeaponMain or eEquipSlot.WeaponSub or eEquipSlot.WeaponTwo:
                    weaponChanged |= EquipModel((int)equip.equipId, equip.equipType);
                    break;
                case eEquipSlot.Armor or eEquipSlot.Costume:
                    bodyChanged |= EquipModel((int)equip.equipId, equip.equipType);
                    break;
                case eEquipSlot.Title:
                    EquipTitle((byte)equip.equipId, false);
                    refresh |= RefreshBits.Name;
                    break;
                case eEquipSlot.RaceDmgBullet:
                    EquipDmgBullet((int)equip.equipId);
                    break;
            }
        }
        // A new body loads its skills by itself.
        if (!bodyChanged)
            ReloadSkills(skillsChanged, weaponChanged);
    }

    void ApplyChao(int chao)
    {
        if (IsMyPC && !charAi.IsChao() && chao > 0)
            ChatManager.Instance.SystemNotifyOnBoth_ColorHead(Localization.Get("UIChatNotorious_ActivateMsg")!, "[FF1111]");
        else if (IsMyPC && charAi.IsChao() && chao == 0)
            ChatManager.Instance.SystemNotifyOnBoth(Localization.Get("UI_NotoriousMsgRecovery1")!, eChatType.System);
        SetChao(chao, updateEvent: false, updateUI: false);
    }

    void ApplyPurple(bool purple)
    {
        if (IsMyPC && !charAi.IsPurple() && purple)
            ChatManager.Instance.SystemNotifyOnBoth_ColorHead(Localization.Get("UINotoriousMsgNotice")!, "[ff1111]");
        var wasPurple = charAi.IsPurple();
        SetPurple(purple, updateEvent: false, updateUI: false);
        if (wasPurple)
            ZonePlayer.Instance.LetGo(this);
    }

    void ApplyState(eCharacterState state)
    {
        bool wasFlying = IsFlight, isBattle = state == eCharacterState.Battle;
        charAi.SetCharacterState(state);
        UpdateEventRide(state, wasFlying);
        if (!IsMyPC)
            SetBattleState(isBattle, weaponAni: true, forceset: true, skipAni: false);
        else if (mModel != null)
            ZonePlayer.Instance.SetBattleState(isBattle, weaponAni: true, forceSet: true, skipAni: false);
        if (IsMyPC)
            RefreshRideUI();
        ApplyCollecting(state == eCharacterState.Collecting);
        if (!isBattle)
            lastAttackZid = 0;
    }

    void ApplyCollecting(bool isCollecting)
    {
        if (isCollecting)
        {
            if (!IsMyPC || ZonePlayer.Instance.StartCollection())
                AnimateInteraction();
            return;
        }
        if (IsMyPC && ZonePlayer.Instance.HasCollectionToEnd())
            ZonePlayer.Instance.EndCollection();
        if (mModel != null && mModel.GetCurAniTrigger() == eAniTrigger.Interaction)
            AnimateCancelInteraction();
    }

    void ApplyEquipView(short equipView, ref int refresh)
    {
        var changed = (eEquipVisibilityFlag)(equipView ^ charAi.equipView);
        if ((changed & eEquipVisibilityFlag.Helm) != 0)
            refresh |= RefreshBits.Helmet;
        if ((changed & eEquipVisibilityFlag.Costume) != 0)
            refresh |= RefreshBits.Costume;
        charAi.SetEquipView(equipView);
        if (IsMyPC && AccountInfo.Instance.GetCurrentCharaceter() is { } own)
            own.equipView = equipView;
    }
}
