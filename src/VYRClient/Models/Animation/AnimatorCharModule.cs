/*
 * Wraps one model's animator and remembers which state began last. OnInstall must run first,
 * because nearly every method uses the animator it stores. It also builds the default override
 * controller, to which OnReset returns and from which clip replacements start.
 * BuildAniStateBehaviours then connects the listeners, and from there OnAniEnter records each
 * hooked state for the getters.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls the <see cref="Animator"/> component of a model.</summary>
public class AnimatorCharModule : AnimatorModule
{
    const string FallbackController = "ResourceTemp/CharacterAnimatorGenericDummy";

    /// <summary>
    /// The position in this array is also the index into overrideClips, so the enum's names must
    /// match the clip names in the controller.
    /// </summary>
    static readonly string[] Placeholders = Enum.GetNames<ModelController.eAniOverrideType>();
    /// <summary>
    /// Shared by all models and loaded once, when the first model without a controller is
    /// installed.
    /// </summary>
    static AnimatorController? characterAnimatorGenericDummy;

    readonly Dictionary<eAniTrigger, AniStateDelegate> mAniStateBehavious = [];
    Animator mAnimator = null!;
    OverrideController? defaultAnimatorController;
    AniStateDelegate? curAniStateDelegate;
    AnimatorStateInfo curAniStateInfo;
    int animatorState;

    public override void OnInstall()
    {
        mAnimator = model!.comAnimator!;
        mAnimator.Culling = CullingMode.Always;
        // Must come before the next step, which wraps whatever controller the animator has by
        // then.
        if (mAnimator.Controller == null)
            mAnimator.Controller = LoadFallback();
        defaultAnimatorController = new OverrideController(mAnimator.Controller);
        curAniStateDelegate = null;
        curAniStateInfo = default;
        animatorState = 0;
    }

    public override void OnUninstall()
    {
        mAnimator = null!;
        mAniStateBehavious.Clear();
        defaultAnimatorController = null;
        curAniStateDelegate = null;
        curAniStateInfo = default;
        // Matches neither weapon state; OnInstall sets it back to 0.
        animatorState = -1;
    }

    /// <summary>Resets the animator to its first state and its own clips, for the model's next use.</summary>
    public override void OnReset()
    {
        // Drops the clips set by SetAnimatorOverrideController, since those live in a separate
        // controller.
        mAnimator.Controller = defaultAnimatorController;
        mAnimator.Rewind();
        curAniStateDelegate = null;
        curAniStateInfo = default;
        animatorState = 0;
    }

    public override eAnimatorType GetAnimatorType() => eAnimatorType.Animator;
    public override Animator? GetAnimator2() => mAnimator;
    public override void SetEnable(bool enable) => mAnimator.Enabled = enable;
    public override bool GetEnable() => mAnimator.Enabled;
    public override float GetAniSpeed() => mAnimator.Speed;
    public override void SetAniSpeed(float speed) => mAnimator.Speed = speed;
    public override void SetCullingMode(CullingMode mode) => mAnimator.Culling = mode;
    public override CullingMode GetCullingMode() => mAnimator.Culling;

    /// <summary>
    /// Null while the animator runs a plain controller, as it can after OnInstall, which creates
    /// the default override controller but doesn't assign it.
    /// </summary>
    public override OverrideController? GetAnimatorOverrideController() => mAnimator.Controller as OverrideController;
    public override void SetAnimatorOverrideController(OverrideController? controller) => mAnimator.Controller = controller;

    public override void SetAnimatorOverrideController(AnimationClip?[] overrideClips)
    {
        // Starts from the default controller each time, so clips from an earlier call don't carry
        // over. A null entry keeps the default clip: [null, run] replaces only Placeholders[1].
        var controller = new OverrideController(defaultAnimatorController!);
        for (var i = 0; i < overrideClips.Length; i++)
        {
            if (overrideClips[i] is { } clip)
                controller.Replace(Placeholders[i], clip);
        }
        mAnimator.Controller = controller;
    }

    public override void ResetTrigger(int id) => mAnimator.ResetTrigger(id);
    public override void SetTrigger(int id) => mAnimator.SetTrigger(id);
    public override void SetBool(int id, bool value) => mAnimator.SetBool(id, value);
    public override void SetInteger(int id, int value) => mAnimator.SetInteger(id, value);
    public override void SetFloat(int id, float value) => mAnimator.SetFloat(id, value);
    public override float GetFloat(int id) => mAnimator.GetFloat(id);
    public override IReadOnlyList<AnimatorParameter>? GetParameters() => mAnimator.Parameters;

    public override int GetAnimatorState() => animatorState;

    public override void SetAnimatorState(int index)
    {
        // Skips the current weapon state, and any above 1, because only 0 and 1 exist.
        if (index > 1 || index == animatorState)
            return;
        // Remembered so that repeated calls write nothing. From state 0, index 1 sets the
        // parameter to 1; another 1 or a 2 then changes nothing.
        animatorState = index;
        SetFloat(ModelBase.GetHash(eAniTrigger.StateNormal), index);
    }

    public override IReadOnlyList<AnimationClip> GetCurrentAnimatorClipInfo(int layerIndex = 0) => mAnimator.CurrentClip is { } clip ? [clip] : dummyAnimatorClipInfos;
    /// <summary>
    /// Ignores layerIndex: one record serves all layers, so the last hooked state to begin on any
    /// of them wins.
    /// </summary>
    public override AnimatorStateInfo GetCurrentAnimatorStateInfo(int layerIndex) => curAniStateInfo;
    public override AnimatorStateInfo GetCurrentAnimatorStateInfo() => mAnimator.CurrentState;
    public override AniStateDelegate? GetCurrentAnimatorStateDelegate(int layerIndex) => curAniStateDelegate;
    public override AniStateDelegate? GetAniStateBehaviours(eAniTrigger ani) => mAniStateBehavious.GetValueOrDefault(ani);

    /// <summary>Replaces the listeners on the animator's states, and clears the data of attacks and skills.</summary>
    public override void BuildAniStateBehaviours(AniStateEventListener? enter, AniStateEventListener? update, AniStateEventListener? exit)
    {
        // Without this, a second build would find the old keys, skip those states and leave the
        // previous listeners on them.
        mAniStateBehavious.Clear();
        foreach (var behaviour in Behaviours())
        {
            // Skips further states of the same attack or skill step. Only the first state gets the listeners.
            if (mAniStateBehavious.ContainsKey(behaviour.aniType))
                continue;
            // Stores only the states of attacks and skill steps, which have a SkillAniStateBehaviour.
            if (behaviour is SkillAniStateBehaviour)
                mAniStateBehavious.Add(behaviour.aniType, behaviour);
            Hook(behaviour, enter, update, exit);
        }
    }

    /// <summary>
    /// Also removes OnAniEnter, so the recorded state stays as it is until the next build.
    /// </summary>
    public override void ClearAniStateBehaviours()
    {
        foreach (var behaviour in Behaviours())
            behaviour.Init();
    }

    protected List<AniStateDelegate> Behaviours() => mAnimator.GetBehaviours<AniStateDelegate>();

    protected void Hook(AniStateDelegate behaviour, AniStateEventListener? enter, AniStateEventListener? update, AniStateEventListener? exit)
    {
        // Removes earlier listeners first, so that a rebuild doesn't raise them twice.
        behaviour.Init();
        // Added before the caller's listener, which can therefore already read the new state from
        // this module.
        behaviour.onEnter += OnAniEnter;
        behaviour.onEnter += enter;
        behaviour.onUpdate += update;
        behaviour.onExit += exit;
    }

    void OnAniEnter(AniStateDelegate asb, AnimatorStateInfo stateInfo)
    {
        // Nothing clears this when the state ends, so it stays until another hooked state begins
        // or the module is reset.
        curAniStateDelegate = asb;
        curAniStateInfo = stateInfo;
    }

    /// <summary>Loads the controller for models that have none. All its clips are empty.</summary>
    static AnimatorController LoadFallback()
    {
        if (characterAnimatorGenericDummy != null)
            return characterAnimatorGenericDummy;
        var states = Engine.Assets.Load<Template>(FallbackController);
        if (states == null)
            throw new FileNotFoundException($"{FallbackController} is missing from the resources");
        // Builds a clip for each requested name, so the controller needs no animation files.
        characterAnimatorGenericDummy = AnimatorController.Read(states.Root, static name => new AnimationClip(name, length: 1, loops: false, []));
        return characterAnimatorGenericDummy;
    }
}
