using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls the model of a character that moves and fights.</summary>
public abstract class cBattleController : cBaseController
{
    public override CharacterController AddController(CharacterController parents) =>
        parents.GetControlType() == eCharType.Base ? base.AddController(parents) : parents;

    public virtual void SetWeaponId(ModelController model, int weaponId, int costumeId) => model.EquipWeapon(weaponId);

    protected virtual void InitWeaponId(ModelController model, ModelData? modelData, int mainId, int subId, int costumeId)
    {
        if (mainId != 0 || subId != 0)
        {
            // Passes 0 as the costume, because only players wear costumes.
            SetWeaponId(model, mainId, costumeId: 0);
            SetWeaponId(model, subId, costumeId: 0);
        }
        else if (modelData is not null)
        {
            model.EquipWeapon(modelData);
        }
    }

    protected virtual List<SkillSequence>? GetSkills() => _zcc.BuildSlottedSkillSequenceList();

    protected override void OnModelLoad()
    {
        var model = BeginModel();
        InitWeaponId(model, _modelDataBase as ModelData, Rules.weaponMainId, Rules.weaponSubId, _zcc.CostumeId);
        ShapeModel(model);
        model.LoadSkills(GetSkills(), callback: null, useAsync: !_zcc.IsMyPC, Rules.IsExtendWeapon);
        model.ResetAnimatorParameter();
        _zcc.ApplyAniAttackSpeed(model);
        // Adds the effect of the character's ammunition to normal attacks.
        model.SetBulletEffect(_zcc.effectIDRaceDmgBullet);
        model.SetAniListener(OnAniEnter, OnAniUpdate, OnAniExit);
        // Lets the character move. OnAniUpdate never sets this flag if the model has no animation states.
        _zcc.updateLocomotion = true;
        HandOver(model);
    }

    protected virtual void OnAniEnter(AniStateDelegate asd, AnimatorStateInfo state)
    {
        UpdateAnimationInfo(asd, state);
        if (asd.aniType is eAniTrigger.Hit or eAniTrigger.Unride or eAniTrigger.Spawn or eAniTrigger.IsRide)
            _zcc.UpdateTransform(Rules.position, isLerp: false);
    }

    protected virtual void OnAniUpdate(AniStateDelegate asd, AnimatorStateInfo state)
    {
        var ani = asd.aniType;
        _animationInfo._time = _animationInfo._endTime * (state.NormalizedTime - MathF.Floor(state.NormalizedTime));
        _zcc.updateLocomotion = ani is eAniTrigger.SpeedNormal or eAniTrigger.IsRide or eAniTrigger.Jump;
        SkillUnit? skillUnit = null;
        if (ani.IsSkillAni() && asd is SkillAniStateBehaviour skillState)
            skillUnit = skillState.info.su;
        if (ani == eAniTrigger.Wait)
        {
            _zcc.LerpForward(Rules.forward);
            var isShockOver = _zcc.Model is { cooldownShock: <= 0 };
            // Resumes the movement animation, for example after a hit has interrupted it.
            if (Rules.locomotion.IsMoving && isShockOver)
                _zcc.AnimateMove(Rules.GetMoveSpeed());
        }
        var isThrownOrLeaps = ani is (eAniTrigger.Dead or eAniTrigger.KnockBack) || skillUnit is { IsMoveSkill: true };
        var standsStill = ani == eAniTrigger.Wait || ani.IsAttackAni() || skillUnit is not null;
        // Moves the model here, because EachFrame does not move it during some animations, such as attacks.
        if (isThrownOrLeaps)
            _zcc.UpdateAccelMove();
        else if (standsStill)
            _zcc.UpdateTransform(Rules.position, isLerp: true);
    }

    protected virtual void OnAniExit(AniStateDelegate asd, AnimatorStateInfo state)
    {
        // Resets the animation info after a skill, unless BeginSkill has already stored the next skill's id.
        if (asd is SkillAniStateBehaviour && _animationInfo._nameHash == state.FullNameHash)
            _animationInfo.Reset();
    }

    protected void UpdateAnimationInfo(AniStateDelegate asd, AnimatorStateInfo state) => _animationInfo = new AnimationInfo
    {
        _nameHash = state.FullNameHash,
        _endTime = float.IsFinite(state.Length) ? state.Length : 0,
        _skillUnitId = asd is SkillAniStateBehaviour { info.su: { } skillUnit } ? skillUnit.id : 0,
    };
}
