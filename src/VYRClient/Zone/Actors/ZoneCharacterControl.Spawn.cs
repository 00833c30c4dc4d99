using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Spawns and respawns the character, and updates it from the server's records.
public partial class ZoneCharacterControl
{
    const float CrownScaleOnTower = 3;

    /// <summary>Whether the character has just spawned, and not only come into view.</summary>
    bool isServerSpawn;

    /// <summary>Assigns a new character to the actor. Its model may load before this returns.</summary>
    /// <param name="isSpawn">whether the character has just spawned; false if it existed already and only came into view</param>
    public void SpawnNewCharacter(Character ch, bool isMyPlayer, bool isSpawn)
    {
        Clear();
        isServerSpawn = isSpawn;
        var hidesCharacters = GraphManager.IsInstall && GraphManager.Instance.isHideCharacter;
        var hidesBillboards = GraphManager.IsInstall && GraphManager.Instance.isHideCharacterBillboard;
        _isEnableRender = !hidesCharacters;

        if (isMyPlayer)
            SpawnInitCharacterAiPC(ch, isRespawn: false);
        else
            charAi.Init(ch, isRespawn: false);
        SpawnInitVehicle(ch.zId, ch.position);
        if (isMyPlayer)
        {
            // Equips the bullets that are switched on in a quick slot.
            ResetRaceDmgBulletItem();
            ZonePlayer.Instance.SetPC(this);
        }

        SpawnCreateNameCard(_isEnableRender && !hidesBillboards);
        SpawnCreateModel(isMyPlayer);
        var refreshBits = 0;
        ResetStatusEffectList(ch.statusEffectList, ref refreshBits);
        UpdateDirtyFlagExcution(refreshBits);
        AliveEvent?.Invoke(eAliveEvent.Spawn);
    }

    public void RespawnCharacter(Character c, eSpawnType spawnType)
    {
        lastTimeWithPC = 0;
        if (charAi.locomotion.IsFlight)
            EndFlightMode();
        // Stores which gates the character may pass, because SpawnInitVehicle opens all gates by default.
        var openGates = charAi.locomotion.authBitBundle;
        SpawnInitVehicle(c.zId, c.position, openGates);
        ResetCharacter(c);
        // Equips the bullets that are switched on in a quick slot.
        if (IsMyPC)
            ResetRaceDmgBulletItem();
        StandUp();
        // A respawned character may still be dead. Its state is then None or Dead.
        isAlmostDead = c.characterState is eCharacterState.None or eCharacterState.Dead;
        AliveEvent?.Invoke(eAliveEvent.Respawn);
        if (IsMyPC)
            ZonePlayer.Instance.RespawnInit(spawnType);
    }

    /// <summary>Updates the character from the server's record, but keeps its current position.</summary>
    public void ResetCharacter(Character ch)
    {
        charInfoState = ch.isSimpleInfo ? eCharacterInfoState.Simple : eCharacterInfoState.Detail;
        charAi.SetStyleId(ch.styleId);
        charAi.SetAllianceId(ch.allianceId);
        charAi.SetPartyId(ch.partyId);
        charAi.SetPKOption(ch.pkOption);
        var position = charAi.position;
        var forward = charAi.forward;
        var update = ch.ConvertDirtyFlagVariable();
        // Copies the manor title, which ConvertDirtyFlagVariable only marks as changed.
        update.manorTitle = ch.manorIdForTitle;
        if (!ch.isSimpleInfo)
        {
            TakeIdentity(ch);
            // Marks the visibility of the helmet and the costume as changed.
            update.dirtyFlag |= (int)eDirtyFlag.EquipView;
        }
        ResetEquipment(ch);

        var refreshBits = RefreshBits.Billboard | RefreshBits.Name;
        ResetStatusEffectList(ch.statusEffectList, ref refreshBits);
        ApplyCharacterUpdateEventDirtyFlag(update, ref refreshBits);
        EquipTitle(ch.titleId, refresh: false);
        UpdateDirtyFlagExcution(refreshBits);
        // Moves the character back: status effects or a landing may have moved it.
        Relocate(position, forward);
    }

    void ResetEquipment(Character ch)
    {
        // Copies the id, because EquipModel may clear it in ch.
        var subId = ch.weaponSubId;
        var isTwoHanded = Tables.GetItemData(ch.weaponMainId) is { equipSlot: eEquipSlot.WeaponTwo };
        var weaponChanged = EquipModel(ch.weaponMainId, isTwoHanded ? eEquipSlot.WeaponTwo : eEquipSlot.WeaponMain);
        weaponChanged |= EquipModel(subId, eEquipSlot.WeaponSub);
        var skillsChanged = ChangeSkillIdentity(ch.skillIdentity);
        var isReplaced = EquipModel(ch.equipLookId, eEquipSlot.Armor);
        // Reloads the skills, unless a new model replaces the old one and loads them itself.
        if (!isReplaced)
            ReloadSkills(skillsChanged, weaponChanged);
    }

    /// <summary>Sets the unique id and the level, which only a full record contains.</summary>
    void TakeIdentity(Character ch)
    {
        charAi.charGuId = ch.charGuId;
        // Adds the stats of the new level, but only to the player's own character.
        if (IsMyPC && ch.level != charAi.level)
            charAi.AddStat(charAi.MakeStatDiff(charAi.level, ch.level));
        charAi.SetLevel(ch.level);
    }

    /// <summary>Initializes the character's <see cref="Locomotion"/>, and places the character in the zone.</summary>
    /// <param name="openGates">gates of the navmesh through which the character may walk, one bit each</param>
    void SpawnInitVehicle(int zId, VYRVector position, ulong openGates = ulong.MaxValue)
    {
        var row = charAi.characterStatData!;
        var locomotion = charAi.locomotion;
        // Converts ColSize to metres, because the table has it in tenths of a metre.
        locomotion.Init(SceneLoader.Instance.enterZoneId, zId, charAi.IsUser(), size: row.ColSize * 0.1f, row.Height, charAi.IsMovableCharacter());
        locomotion.authBitBundle = openGates;
        locomotion.Locate(position, force: true);

        // Sets whether the character may walk through the siege's gates.
        _SpwanInitLocomotionAuth(HasCrown);
        if (HasCrown)
            PlayCrownEffect();
    }

    /// <summary>Whether this character holds the crown of the siege. The tower holds it while no player does.</summary>
    bool HasCrown
    {
        get
        {
            if (!IsSiegeTime || SiegeManager.instance.BattleInfo.CrownOwnerCharID != charAi.charGuId)
                return false;
            return charAi.IsUser() ? charAi.charGuId != 0 : charAi.IsGuardianActor();
        }
    }

    /// <summary>Lets a player walk through the siege's gates, unless he holds the crown.</summary>
    void _SpwanInitLocomotionAuth(bool hasCrown)
    {
        if (!charAi.IsUser())
            return;
        charAi.locomotion.SetAuth(SiegeManager.KeepGate, !hasCrown);
        charAi.locomotion.SetAuth(SiegeManager.DoorGate, !hasCrown);
    }

    /// <summary>Shows the siege crown's effect on this character, and removes it from the previous holder.</summary>
    public void PlayCrownEffect()
    {
        var siege = SiegeManager.instance;
        EffectManager.StopEffect(siege.OwnerEffectUID);
        siege.OwnerEffectUID = EffectManager.PlayEffect((int)EffectManager.eEffectId.SiegeCrownEffectID, Object);
        EffectManager.SetEffectScale(siege.OwnerEffectUID, new Vector3(charAi.IsGuardianFixedTower() ? CrownScaleOnTower : 1));
    }

    /// <summary>Ends the death pose, and makes a living character an obstacle for others again.</summary>
    void StandUp()
    {
        PlayAni(eAniTrigger.Wait, target: null);
        PlayAni(eAniTrigger.Dead, NotDead);
        charAi.locomotion.isCollider = charAi.IsAlive() && charAi.locomotion.colSize > 0;
        var isRegistered = GetZoneCharacterControl(charAi.zId) == this;
        if (charAi.IsAlive() && isRegistered && !ZoneManager.Instance.ChracterAiList.Contains(this))
            ZoneManager.Instance.ChracterAiList.Add(this);
    }
}
