using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Loads the models of the character and its mount. Each model has a CharacterController.
public partial class ZoneCharacterControl
{
    /// <summary>Factor on the character's height, which positions the billboard and the camera.</summary>
    public float modelSize = 1;

    /// <summary>Controller of the character's mount, if there is one, else the character's own.</summary>
    CharacterController _controller = new cBase();

    ModelController? mModel;

    /// <summary>The character's model; null until the first one has loaded.</summary>
    public ModelController? Model
    {
        get => mModel;
        set => mModel = value;
    }

    public AnimationInfo AniInfo => _controller.AnimationInfo;

    /// <summary>Whether the character has a controller of the given type. A mounted player also has a Ride controller.</summary>
    [PublicAPI] public bool IsControlType(eCharType charType) => _controller.IsControlType(charType);

    /// <returns>the type of the character's controller, or __MAX__ for none</returns>
    public static eCharType ConvertCharacterStatType(eCharacterStatType eType, bool IsMyPC) => eType switch
    {
        eCharacterStatType.User => IsMyPC ? eCharType.MyPC : eCharType.PC,
        eCharacterStatType.Monster => eCharType.Monster,
        eCharacterStatType.Npc => eCharType.NPC,
        eCharacterStatType.FieldObject => eCharType.Object,
        _ => eCharType.__MAX__,
    };

    /// <returns>the type of the mount's controller, or __MAX__ if the character is on foot</returns>
    public static eCharType ConvertCharacterStateType(eCharacterState state) => state switch
    {
        eCharacterState.Flight => eCharType.Flight,
        eCharacterState.Ride => eCharType.Ride,
        _ => eCharType.__MAX__,
    };

    /// <summary>Adds a controller and starts to load its model, unless the current controller prevents it.</summary>
    public void CreateController(eCharType charType)
    {
        var controller = CreateInstance(charType);
        // Marks the new controller as in use.
        controller.Pop();
        // Adds the new controller, or keeps the old one if the two cannot be combined.
        _controller = controller.AddController(_controller);
        var isAdded = _controller == controller;
        if (isAdded)
            controller.OnInstall();
    }

    /// <summary>Removes the controller of this type and all that were added after it, except the root.</summary>
    public CharacterController RemoveController(eCharType charType = eCharType.Base)
    {
        while (_controller.IsControlType(charType) && _controller.GetControlType() != eCharType.Base)
            _controller = _controller.RemoveController();
        return _controller;
    }

    public void RemoveController(CharacterController cont)
    {
        while (cont.State != eStateType.None && _controller.GetControlType() != eCharType.Base)
            _controller = _controller.RemoveController();
    }

    /// <returns>false if the character already has this model, or is loading it</returns>
    public bool SetModel(int modelId)
    {
        // Gets the character's own controller, because _controller may be the mount's, with the mount's ModelId.
        var ownController = _controller.GetControlType<cBattleController>() ?? _controller;
        if (ownController.ModelId == modelId)
            return false;
        // If no model could be loaded, only the root controller is left.
        var hasOnlyRoot = _controller.GetControlType() == eCharType.Base;
        if (hasOnlyRoot)
            SpawnCreateModel(isMyPlayer: false);
        _controller.SetModel(modelId);
        return true;
    }

    /// <summary>Returns the timing and effects of each normal attack, for the model's animation states.</summary>
    public AniStateInfo[] MakeNormalAttackInfo()
    {
        var infos = new AniStateInfo[CharacterAi.NormalAttackCountMax];
        for (var i = 0; i < infos.Length; i++)
            MakeAniStateInfo(out infos[i], (eActionType)((int)eActionType.Attack1 + i));
        return infos;
    }

    /// <summary>Returns the skills whose clips the model needs, or null if the character has no skills.</summary>
    public List<SkillSequence>? BuildSlottedSkillSequenceList()
    {
        if (IsMyPC)
            return SkillManager.instance.GetSlottedSkillSequence();
        if (charInfo.skillIdentity.Count == 0)
            return null;
        return [.. charInfo.skillIdentity.Values.Select(skill => Tables.GetSkillData(skill.skillId, skill.skillLevel)).OfType<SkillSequence>()];
    }

    /// <summary>Runs when the character's model has loaded. Shows the character's current state on the new model.</summary>
    /// <param name="modelData">the model's table row; null if a placeholder replaces an unknown model</param>
    public void CreateModelCallBack(ModelController obj, ModelData? modelData, bool changeModel)
    {
        cBaseController.Attach(obj, this);
        mModel = obj;
        // Notifies the character's behaviour, if there is one, that the model has been created.
        if (GetZoneCharacterBehavior() is { } behavior)
            behavior.SetBehaviroCreateModel();
        if (!charAi.IsTransparencyNpc())
            obj.Visible(isEnableRender);
        ShowArrival(modelData);
        RestartEffectStatusEffectList();
        // Plays the crown's effect again, because its position depends on the model.
        if (HasCrown)
            PlayCrownEffect();
        if (_uiBillboard != null)
            _uiBillboard.SetParentToNamecardBone(useBone: true, this);

        var isExtended = charAi.GetInitExtendWeapon();
        charAi.SetWeaponAttackInfo(isExtended);
        obj.SetWeaponState(isExtended);
        if (rideModel != null)
            obj.PlayRideAnimation(rideModel, CallbackPlayRideAnimation);
        else
            OnChangeModelHeight(StandingHeight);
        if (modelData is not null)
            obj.SetAniMoveSpeed(modelData.walkSpeed, modelData.runSpeed);
        obj.SetRunMove(charAi.IsBattle());
        SetBattleState(charAi.IsBattle(), weaponAni: false, forceset: false, skipAni: false);
        ResumeMoveAnimation();
        SetShowHelmetModel(IsCheckedShowHelmet(), isForce: true);
        UpdateQuality();

        if (IsMyPC)
        {
            CheckQuickSlots();
            // Updates the character window, which shows whether helmet and costume are visible.
            RefreshVisibilityToggle(eEquipVisibilityFlag.Helm);
            RefreshVisibilityToggle(eEquipVisibilityFlag.Costume);
        }
        EventManager.UnitCreateModel(charAi.zId, charAi.charId, IsMyPC, changeModel);
        // Places the character, except during a flight, when the route sets the position.
        if (!IsFlight)
            Relocate(charAi.position, charAi.forward);
    }

    /// <summary>Runs before another model replaces this one. Notifies the character's behaviour, and detaches the billboard.</summary>
    public void DeleteModelCallBack(bool changeModel)
    {
        if (!changeModel)
            return;
        if (GetZoneCharacterBehavior() is { } behavior)
            behavior.SetBehaviroChangeModel();
        // Detaches the billboard from the model. Otherwise, it would be deleted with the model.
        if (_uiBillboard != null)
            _uiBillboard.SetParentToNamecardBone(useBone: false, this);
    }

    static CharacterController CreateInstance(eCharType charType) => charType switch
    {
        eCharType.PC => new cPC(),
        eCharType.MyPC => new cMyPC(),
        eCharType.NPC => new cNPC(),
        eCharType.Monster => new cMonster(),
        eCharType.Ride or eCharType.Flight => new cRide(),
        _ => new cObject(),
    };

    void SpawnCreateModel(bool isMyPlayer)
    {
        var type = ConvertCharacterStatType(charAi.GetCharacterStateType(), isMyPlayer);
        if (type != eCharType.__MAX__)
            CreateController(type);
    }

    void ShowArrival(ModelData? modelData)
    {
        if (isServerSpawn)
        {
            if (IsMyPC)
                ZonePlayer.Instance.ZoneLoadingFinished();
            else if (charAi.IsUser())
                PlayEffect((int)EffectManager.eEffectId.Teleport);
            else if (modelData?.modelEffects is null)
                PlayEffect((int)EffectManager.eEffectId.MonsterSpwan);
        }
        // PlainDeath starts the death animation, and NotDead ends it.
        PlayAni(eAniTrigger.Dead, charAi.IsDead() ? PlainDeath : NotDead);
        if (isServerSpawn && !charAi.IsDead())
            PlayAni(eAniTrigger.Spawn, target: null);
        isServerSpawn = false;
    }

    void ReloadSkills(bool skillsChanged, bool weaponChanged)
    {
        var hasChanged = skillsChanged || weaponChanged;
        if (mModel == null || !hasChanged)
            return;
        mModel.LoadSkills(BuildSlottedSkillSequenceList(), callback: null, useAsync: true, charAi.IsExtendWeapon);
        if (weaponChanged)
            mModel.SetNormalAniStateBehaviourInfo(MakeNormalAttackInfo());
    }

    /// <summary>Ends a walk, and places the character on the ground. Does nothing during a flight.</summary>
    void Relocate(Vector3 position, Vector3 forward)
    {
        var locomotion = charAi.locomotion;
        if (locomotion.IsFlight)
            return;
        locomotion.Locate(position, forward, force: false);
        LocateTransform(locomotion.Position, locomotion.Forward);
    }
}
