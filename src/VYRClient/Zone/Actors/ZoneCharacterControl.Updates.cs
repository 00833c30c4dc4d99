using Engine;
using VYRShareLib;

namespace VYRClient;

// Applies the changes that the server sends.
public partial class ZoneCharacterControl
{
    public void ProcessCharacterUpdateEvent(CharacterUpdateEvent update)
    {
        foreach (var result in update.listActionResult)
        {
            var attacker = GetZoneCharacterControl(result.actorZID);
            // Skips the player's own normal attacks, because ZonePlayer shows their results.
            if (attacker != null && attacker.IsMyPC && result.type == eActionResultType.NormalAttack)
                continue;
            var delay = attacker == null ? 0 : attacker.SecondsUntilHit(result);
            ProcessActionResult(delay, result, attacker);
        }
        if (update.awakenCharacterId > 0 && update.awakenCharacterId != charAi.charId)
            charAi.CharacterAwaken(charAi.charId, update.awakenCharacterId);

        var refreshBits = 0;
        ApplyEquipment(update, ref refreshBits);
        ApplyStatusEffectList(update.listStatusEffect, ref refreshBits);
        ApplyCharacterUpdateEventDirtyFlag(update, ref refreshBits);
        UpdateDirtyFlagExcution(refreshBits);
    }

    /// <summary>Updates the skills of any character but the player's own, whose skills SkillManager holds.</summary>
    /// <returns>whether a skill has changed</returns>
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

    /// <summary>Applies the update's changed members. The order matters: maximum HP before HP, mount id before state.</summary>
    public void ApplyCharacterUpdateEventDirtyFlag(CharacterUpdateEvent update, ref int refresh)
    {
        refresh |= RefreshBitsOf(update);
        if (update.IsDirty(eDirtyFlag.MaxHP))
            SetMaxHP(update.maxHP, updateEvent: false);
        if (update.IsDirty(eDirtyFlag.HP))
            SetHP(update.curHP, updateEvent: false);
        // Chao: points for killing players. Purple: whether the character has attacked innocent players.
        if (update.IsDirty(eDirtyFlag.Chao))
            ApplyChao(update.chao);
        if (update.IsDirty(eDirtyFlag.Purple))
            ApplyPurple(update.purple);
        if (update.IsDirty(eDirtyFlag.RideId))
            SetRideId(update.rideId);
        if (update.IsDirty(eDirtyFlag.State))
            ApplyState(update.charState);
        if (update.IsDirty(eDirtyFlag.MoveSpeed))
            charAi.SetMoveSpeed(update.moveSpeed);
        if (update.IsDirty(eDirtyFlag.AttackSpeed))
            ApplyAttackRate(update.attackRatePer);
        if (update.IsDirty(eDirtyFlag.Level))
            LevelUp(update.oldlevel, update.level, updateEvent: false);
        if (update.IsDirty(eDirtyFlag.Guild))
            EquipGuild(update.guildId, update.emblemId, update.guildName, refresh: false);
        if (update.IsDirty(eDirtyFlag.GuildEmblem))
            EquipGuildEmblem(update.emblemId, refresh: false);
        if (update.IsDirty(eDirtyFlag.ManorTitle))
            EquipManorTitle(update.manorTitle, refresh: false);
        if (update.IsDirty(eDirtyFlag.Party))
            charAi.SetPartyId(update.partyId);
        if (update.IsDirty(eDirtyFlag.EquipView))
            ApplyEquipView(update.equipView, ref refresh);
        // Only updates the helmet, because ProcessCharacterUpdateEvent sets the awakened character's new class.
        if (update.IsDirty(eDirtyFlag.CharacterAwaken))
            SetShowHelmetModel(IsCheckedShowHelmet(), isForce: false);
    }

    /// <summary>Refreshes the parts of the character that have changed during an update.</summary>
    /// <param name="refresh">flags of <see cref="RefreshBits"/></param>
    public void UpdateDirtyFlagExcution(int refresh)
    {
        if ((refresh & RefreshBits.Stats) != 0)
            EventUpdateStat(eStatEvent.All);
        if ((refresh & RefreshBits.Buffs) != 0)
            EventUpdateBuff();
        if ((refresh & RefreshBits.Billboard) != 0 && _uiBillboard != null)
            _uiBillboard.Refresh();
        else if ((refresh & RefreshBits.Name) != 0)
            RefreshName();
        if ((refresh & RefreshBits.Helmet) != 0)
        {
            if (charInfoState != eCharacterInfoState.Simple)
                SetShowHelmetModel(IsCheckedShowHelmet(), isForce: false);
            if (IsMyPC)
                RefreshVisibilityToggle(eEquipVisibilityFlag.Helm);
        }
        if ((refresh & RefreshBits.Costume) != 0 && IsMyPC)
            RefreshVisibilityToggle(eEquipVisibilityFlag.Costume);
    }

    /// <summary>Converts an update's flags to <see cref="RefreshBits"/>. <see cref="ApplyEquipView"/> adds the bits for the helmet and the costume.</summary>
    static int RefreshBitsOf(CharacterUpdateEvent update)
    {
        var bits = 0;
        if (update.IsDirty(eDirtyFlag.HP) || update.IsDirty(eDirtyFlag.MaxHP) || update.IsDirty(eDirtyFlag.Level))
            bits |= RefreshBits.Stats;
        if (update.IsDirty(eDirtyFlag.MoveSpeed) || update.IsDirty(eDirtyFlag.AttackSpeed))
            bits |= RefreshBits.Stats;
        if (update.IsDirty(eDirtyFlag.RideId) || update.IsDirty(eDirtyFlag.State))
            bits |= RefreshBits.Stats;
        if (update.IsDirty(eDirtyFlag.Chao) || update.IsDirty(eDirtyFlag.Purple))
            bits |= RefreshBits.Stats | RefreshBits.Name;
        if (update.IsDirty(eDirtyFlag.Guild) || update.IsDirty(eDirtyFlag.GuildEmblem))
            bits |= RefreshBits.Billboard;
        if (update.IsDirty(eDirtyFlag.ManorTitle))
            bits |= RefreshBits.Name;
        return bits;
    }

    void ApplyEquipment(CharacterUpdateEvent update, ref int refresh)
    {
        var skillsChanged = ChangeSkillIdentity(update.skillIdentity);
        var weaponChanged = false;
        var bodyChanged = false;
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
                    EquipTitle((byte)equip.equipId, refresh: false);
                    refresh |= RefreshBits.Name;
                    break;
                case eEquipSlot.RaceDmgBullet:
                    EquipDmgBullet((int)equip.equipId);
                    break;
            }
        }
        // Reloads the skills, unless a new model replaces the old one and loads them itself.
        if (!bodyChanged)
            ReloadSkills(skillsChanged, weaponChanged);
    }

    void ApplyAttackRate(int attackRatePer)
    {
        var hasChanged = charAi.SetAttackRate(attackRatePer);
        if (hasChanged)
            ApplyAniAttackSpeed();
    }

    void ApplyChao(int chao)
    {
        if (IsMyPC && !charAi.IsChao() && chao > 0)
            ChatManager.Instance.SystemNotifyOnBoth_ColorHead(Localization.Get("UIChatNotorious_ActivateMsg")!, "[FF1111]");
        else if (IsMyPC && charAi.IsChao() && chao == 0)
            ChatManager.Instance.SystemNotifyOnBoth(Localization.Get("UI_NotoriousMsgRecovery1")!, eChatType.System);
        // Skips the event and the name here, because UpdateDirtyFlagExcution updates both after all changes.
        SetChao(chao, updateEvent: false, updateUI: false);
    }

    /// <param name="purple">true if the character has attacked an innocent player, so that attacks on it are no crime</param>
    void ApplyPurple(bool purple)
    {
        if (IsMyPC && !charAi.IsPurple() && purple)
            ChatManager.Instance.SystemNotifyOnBoth_ColorHead(Localization.Get("UINotoriousMsgNotice")!, "[ff1111]");
        var wasPurple = charAi.IsPurple();
        // Skips the event and the name here, because UpdateDirtyFlagExcution updates both after all changes.
        SetPurple(purple, updateEvent: false, updateUI: false);
        if (wasPurple && !purple)
            ZonePlayer.Instance.DropFormerOutlaw(this);
    }

    void ApplyState(eCharacterState state)
    {
        var isBattle = state == eCharacterState.Battle;
        var wasFlying = IsFlight;
        charAi.SetCharacterState(state);
        UpdateEventRide(state, wasFlying);
        if (!IsMyPC)
            SetBattleState(isBattle, weaponAni: true, forceset: true, skipAni: false);
        // Requires a model. Otherwise, ZonePlayer would wrongly report a drawn weapon to the server.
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
            // Becomes false if the gathering was cancelled, or its object removed, before the server replied.
            var hasStarted = true;
            if (IsMyPC)
                hasStarted = ZonePlayer.Instance.StartCollection();
            if (hasStarted)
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
