using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class for modules that animate a model. Models without animations use it directly.</summary>
public class AnimatorModule : Module
{
    public enum eAnimatorType { None, Animator, Legacy }
    public enum eAnimatorModelType { Generic, Horse, Pet }

    public static readonly IReadOnlyList<int> AniHashKeys = ModelBase.AniHashKeys;

    static readonly AnimatorStateInfo dummyAnimatorStateInfo = default;
    protected static readonly AnimationClip[] dummyAnimatorClipInfos = [];

    public override eModuleType mType => eModuleType.Animation;
    public SceneObject? Object => model != null ? model.Object : null;

    /// <summary>Returns the trigger with this parameter name, or <see cref="eAniTrigger.__MAX__"/> if the name is unknown.</summary>
    [PublicAPI]
    public virtual eAniTrigger GetAniTrigger(string aniName)
    {
        var hash = Animator.HashOf(aniName);
        var index = 0;
        while (index < AniHashKeys.Count && AniHashKeys[index] != hash)
            index++;
        // Converts the index directly, because AniHashKeys has the order of eAniTrigger. An unknown name gives __MAX__.
        return (eAniTrigger)index;
    }

    [PublicAPI] public virtual eAnimatorType GetAnimatorType() => eAnimatorType.None;
    [PublicAPI] public virtual eAnimatorModelType GetAnimatorModelType() => eAnimatorModelType.Generic;
    public virtual Animator? GetAnimator2() => null;
    [PublicAPI] public virtual void SetEnable(bool enable) { }
    [PublicAPI] public virtual bool GetEnable() => false;
    public virtual float GetAniSpeed() => 0;
    public virtual void SetAniSpeed(float speed) { }
    public virtual void SetCullingMode(CullingMode mode) { }
    [PublicAPI] public virtual CullingMode GetCullingMode() => CullingMode.CullCompletely;

    [PublicAPI] public virtual OverrideController? GetAnimatorOverrideController() => null;
    public virtual void SetAnimatorOverrideController(OverrideController? controller) { }

    /// <param name="overrideClips">clips, indexed by <see cref="ModelController.eAniOverrideType"/>; null to play the controller's own clip</param>
    public virtual void SetAnimatorOverrideController(AnimationClip?[] overrideClips) { }

    /// <summary>Creates a controller that plays the model's own clips in the given states.</summary>
    public OverrideController? MakeOverrideController(Template? states) =>
        states != null && GetAnimator2() is { Model: { } file } ? new OverrideController(file.ControllerOf(states)) : null;

    public virtual void ResetTrigger(int id) { }
    public virtual void SetTrigger(int id) { }
    public virtual void SetBool(int id, bool value) { }
    public virtual void SetInteger(int id, int value) { }
    public virtual void SetFloat(int id, float value) { }
    public virtual float GetFloat(int id) => 0;
    public void ResetTrigger(string name) => ResetTrigger(Animator.HashOf(name));
    public void SetTrigger(string name) => SetTrigger(Animator.HashOf(name));
    public void SetFloat(string name, float value) => SetFloat(Animator.HashOf(name), value);
    public float GetAttackAniSpeed() => GetFloat(ModelBase.GetHash(eAniTrigger.AttackAniSpeed));
    public void SetAttackAniSpeed(float speed) => SetFloat(ModelBase.GetHash(eAniTrigger.AttackAniSpeed), speed);
    [PublicAPI] public AnimatorParameter? GetParameter(int index) => GetParameters()?[index];
    public virtual IReadOnlyList<AnimatorParameter>? GetParameters() => null;

    /// <summary>Sets the weapon state: 1 for a weapon with animations of its own (<see cref="ItemData.IsExtendWeapon"/>), else 0.</summary>
    public virtual void SetAnimatorState(int index) { }
    [PublicAPI] public virtual int GetAnimatorState() => 0;

    public virtual IReadOnlyList<AnimationClip> GetCurrentAnimatorClipInfo(int layerIndex = 0) => dummyAnimatorClipInfos;

    /// <summary>Returns the animator state that began last, as it was at its start. Ignores states that draw or sheathe weapons.</summary>
    public virtual AnimatorStateInfo GetCurrentAnimatorStateInfo(int layerIndex) => dummyAnimatorStateInfo;

    /// <summary>Returns the state that the animator plays now. Empty if the model has no animator.</summary>
    public virtual AnimatorStateInfo GetCurrentAnimatorStateInfo() => dummyAnimatorStateInfo;

    public virtual AniStateDelegate? GetCurrentAnimatorStateDelegate(int layerIndex) => null;
    public eAniTrigger GetCurAniTrigger() => GetCurrentAnimatorStateDelegate(0)?.aniType ?? eAniTrigger.__MAX__;

    public virtual void BuildAniStateBehaviours(AniStateEventListener? enter, AniStateEventListener? update, AniStateEventListener? exit) { }
    public virtual void ClearAniStateBehaviours() { }

    /// <summary>Returns the animator state behaviour of an attack or a skill step. Null for other triggers, or without an animator.</summary>
    public virtual AniStateDelegate? GetAniStateBehaviours(eAniTrigger ani) => null;

    public void SetAniStateBehavioursTarget(eAniTrigger ani, ModelController? target)
    {
        if (GetAniStateBehaviours(ani) is SkillAniStateBehaviour skill)
            skill.info.target = target;
    }
}
