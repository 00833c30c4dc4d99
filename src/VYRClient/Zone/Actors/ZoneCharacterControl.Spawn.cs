using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fills the actor with a new character, revives it, or gives it its full record.</summary>
public partial class ZoneCharacterControl
{
    const float CrownScaleOnTower = 3;

    /// <summary>Whether the character has just spawned. False if it existed already and came into view. Reset when its model has loaded.</summary>
    bool isServerSpawn;

    /// <summary>Fills the actor with a new character. Its model may load before this returns.</summary>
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
            ResetRaceDmgBulletItem();
            ZonePlayer.Instance.SetPC(this);
        }

        SpawnCreateNameCard(_isEnableRender && !hidesBillboards);
        SpawnCreateModel(isMyPlayer);
        var refresh = 0;
        ResetStatusEffectList(ch.statusEffectList, ref refresh);
        UpdateDirtyFlagExcution(refresh);
        AliveEvent?.Invoke(eAliveEvent.Spawn);
    }

    public void RespawnCharacter(Character c, eSpawnType spawnType)
    {
        lastTimeWithPC = 0;
        if (charAi.locomotion.IsFlight)
            EndFlightMode();
        // Keeps the state of the gates, because the doors have not changed. By default, SpawnInitVehicle would open all gates.
        var gates = charAi.locomotion.authBitBundle;
        SpawnInitVehicle(c.zId, c.position, gates);
        ResetCharacter(c);
        if (IsMyPC)
            ResetRaceDmgBulletItem();
        StandUp();
        isAlmostDead = c.characterState is eCharacterState.None or eCharacterState.Dead;
        AliveEvent?.Invoke(eAliveEvent.Respawn);
        if (IsMyPC)
            ZonePlayer.Instance.RespawnInit(spawnType);
    }

    /// <summary>Applies a record, except for its position.</summary>
    public void ResetCharacter(Character ch)
    {
        charInfoState = ch.isSimpleInfo ? eCharacterInfoState.Simple : eCharacterInfoState.Detail;
        charAi.SetStyleId(ch.styleId);
        charAi.SetAllianceId(ch.allianceId);
        charAi.SetPartyId(ch.partyId);
        charAi.SetPKOption(ch.pkOption);
        var position = charAi.position;
        var forward = charAi.forward;
        var values = ch.ConvertDirtyFlagVariable();
        if (!ch.isSimpleInfo)
        {
            TakeIdentity(ch);
            values.dirtyFlag |= (int)eDirtyFlag.EquipView;
        }
        // Read these ids before EquipModel: ch may be the actor's own record, which EquipModel changes.
        var subId = ch.weaponSubId;
        var lookId = ch.equipLookId;
        var manorId = ch.manorIdForTitle;

        var isTwoHanded = Tables.GetItemData(ch.weaponMainId) is { equipSlot: eEquipSlot.WeaponTwo };
        var weaponChanged = EquipModel(ch.weaponMainId, isTwoHanded ? eEquipSlot.WeaponTwo : eEquipSlot.WeaponMain);
        weaponChanged |= EquipModel(subId, eEquipSlot.WeaponSub);
        var skillsChanged = ChangeSkillIdentity(ch.skillIdentity);
        var isReplaced = EquipModel(lookId, eEquipSlot.Armor);
        // If the model is replaced, the new one loads the skills itself.
        if (!isReplaced)
            ReloadSkills(skillsChanged, weaponChanged);

        var refresh = RefreshBits.Billboard | RefreshBits.Name;
        ResetStatusEffectList(ch.statusEffectList, ref refresh);
        ApplyCharacterUpdateEventDirtyFlag(values, ref refresh);
        EquipTitle(ch.titleId, refresh: false);
        EquipManorTitle(manorId, refresh: false);
        UpdateDirtyFlagExcution(refresh);
        Relocate(position, forward);
    }

    /// <summary>
    /// Applies the unique id and the level. A short record lacks both, and <see cref="ApplyCharacterUpdateEventDirtyFlag"/> does not apply them from a full record.
    /// </summary>
    void TakeIdentity(Character ch)
    {
        charAi.charGuId = ch.charGuId;
        if (IsMyPC && ch.level != charAi.level)
            charAi.AddStat(charAi.MakeStatDiff(charAi.level, ch.level));
        charAi.SetLevel(ch.level);
    }

    void SpawnInitVehicle(int zId, VYRVector position, ulong gates = ulong.MaxValue)
    {
        var row = charAi.characterStatData!;
        var locomotion = charAi.locomotion;
        // The table has the size in tenths of a metre.
        locomotion.Init(SceneLoader.Instance.enterZoneId, zId, charAi.IsUser(), size: row.ColSize * 0.1f, row.Height, charAi.IsMovableCharacter());
        locomotion.authBitBundle = gates;
        locomotion.Locate(position, force: true);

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

    /// <summary>Opens the siege's gates to a player, unless he holds the crown.</summary>
    void _SpwanInitLocomotionAuth(bool hasCrown)
    {
        if (!charAi.IsUser())
            return;
        charAi.locomotion.SetAuth(SiegeManager.KeepGate, !hasCrown);
        charAi.locomotion.SetAuth(SiegeManager.DoorGate, !hasCrown);
    }

    /// <summary>Shows the crown's effect on this character, and removes it from the previous holder.</summary>
    public void PlayCrownEffect()
    {
        var siege = SiegeManager.instance;
        EffectManager.StopEffect(siege.OwnerEffectUID);
        siege.OwnerEffectUID = EffectManager.PlayEffect((int)EffectManager.eEffectId.SiegeCrownEffectID, Object);
        EffectManager.SetEffectScale(siege.OwnerEffectUID, new Vector3(charAi.IsGuardianFixedTower() ? CrownScaleOnTower : 1));
    }

    /// <summary>Ends the pose of a dead character, and makes others walk around it again.</summary>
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
