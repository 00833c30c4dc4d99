using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class for the models of characters, mounts and pets.</summary>
public abstract partial class ModelBase : Component
{
    public const float DefaultModelSize = 1;
    public const string actionClipName = "ACTION";

    /// <summary>An animation clip that can replace a placeholder clip of the model's animator controller.</summary>
    [TemplateData]
    public class OverrideAniInfo
    {
        /// <summary>Name by which the game requests the clip.</summary>
        public string clipNamed = "";

        /// <summary>Name of the clip, in the model's own file or its clip folder.</summary>
        public string clipPath = "";

        public bool isLooping;
    }

    /// <summary>Hashes of the animator's parameters, indexed by <see cref="eAniTrigger"/>.</summary>
    public static readonly int[] AniHashKeys =
    [
        .. ((string[])
        [
            "speedNormal", "battleNormal", "moveAniSpeedMul", "attackAniSpeed", "isRide", "hasNextSkill", "dead", "idle", "wait", "interaction", "standup",
            "groggy", "knockBack", "knockDown", "hit", "jump", "ride", "unride", "action", "weaponIn", "weaponOut", "spawn",
            .. Enumerable.Range(1, 8).Select(static attack => $"attack{attack}"),
            .. Enumerable.Range(0, 20).Select(static step => $"skill{step / 4 + 1}_{step % 4 + 1}"),
            "stateNormal",
        ]).Select(Animator.HashOf),
    ];

    static readonly AnimatorModule NoAnimator = new();
    /// <summary>Offset, in metres, that hides a deleted model.</summary>
    static readonly Vector3 OutOfSight = new(0, -1000000, 0);

    public OverrideAniInfo[] actionOverrideAniInfos = [], rideOverrideAniInfos = [];

    readonly Module?[] moduleList = new Module?[(int)eModuleType.__MAX__];
    protected float modelScale = 1, modelScaleR = 1, modelSize = DefaultModelSize;
    protected int _modelID = -1;
    uint modelEffectKey;

    public Animator? comAnimator { get; private set; }

    /// <summary>The animator module, never null. It does nothing before the model wakes.</summary>
    public AnimatorModule mAnimator => moduleList[(int)eModuleType.Animation] as AnimatorModule ?? NoAnimator;

    public EffectModule? mEffect => moduleList[(int)eModuleType.Effect] as EffectModule;

    /// <summary>Number of footsteps since the model began to walk or run; 0 if it does neither.</summary>
    public int StepCount
    {
        get
        {
            if (!IsAniState(eAniTrigger.SpeedNormal))
                return 0;
            var rounds = mAnimator.GetCurrentAnimatorStateInfo().NormalizedTime;
            // Counts two steps for each round of the clip: one at its start and one in its middle.
            return 1 + (int)(rounds * 2);
        }
    }

    public static int GetHash(eAniTrigger ani) => AniHashKeys[(int)ani];

    public abstract ModelEffectData? GetModelEffects();

    /// <summary>Whether the model has no table row.</summary>
    public abstract bool ModelDataNULL();

    public bool IsAniState(eAniTrigger ani) => mAnimator.GetCurrentAnimatorStateInfo().ShortNameHash == GetHash(ani);

    public virtual void SetModelId(int modelId) => _modelID = modelId;
    public virtual int GetModelId() => _modelID;

    /// <summary>Returns the trigger of the animation that started last. Ignores animations that draw or sheathe a weapon.</summary>
    public virtual eAniTrigger GetCurAniTrigger() => mAnimator.GetCurAniTrigger();

    public virtual void PlayAniInt(eAniTrigger ani, int value) { }
    public virtual void PlayAniTrigger(eAniTrigger ani, ModelController? target = null) { }
    public virtual void OnUpdateAni(AniStateDelegate asd, AnimatorStateInfo stateInfo) { }
    public virtual void OnEnterAni(AniStateDelegate asd, AnimatorStateInfo stateInfo) { }
    public virtual void OnExitAni(AniStateDelegate asd, AnimatorStateInfo stateInfo) { }
    public virtual void BuildAniStateBehaviours() { }

    public virtual void Init()
    {
        InitLOD();
        comAnimator = GetComponent<Animator>();
        if (comAnimator != null && this is HorseModelController)
            InstallModule<AnimatorHorseModule>();
        else if (comAnimator != null)
            InstallModule<AnimatorCharModule>();
        else if (GetComponent<ClipPlayer>() != null)
            InstallModule<AnimatorObjectModule>();
        else
            InstallModule<AnimatorModule>();
        InitRender();
    }

    /// <summary>Prepares a model from the pool. Call it before <see cref="SetModelId"/>.</summary>
    public virtual void OnPop() { }

    public virtual void OnPush()
    {
        ResetModules();
        RestoreMat();
        ResetRender();
        StopAllCoroutines();
    }

    /// <summary>Returns the model to its pool, or destroys a model without a pool.</summary>
    public virtual void DeleteModel()
    {
        mEffect?.DeleteEffect();
        // Moves the model out of sight, because a model without a pool is destroyed only at the frame's end.
        Transform.Position += OutOfSight;
        OnPush();
        RemoveAllLOD();
        Transform.SetParent(null, keepWorld: false);
        EffectManager.RemoveGameObjectEffectAll(Object);
        ResourceManager.PushGameobject(Object);
    }

    /// <summary>Installs a module, and uninstalls the current module of the same <see cref="Module.mType"/>.</summary>
    public T InstallModule<T>() where T : Module
    {
        var module = Module.Pop<T>();
        UninstallModule(module.mType);
        moduleList[(int)module.mType] = module;
        module.state = Module.eModuleState.Install;
        module.model = this;
        module.OnInstall();
        module.state = Module.eModuleState.Process;
        return module;
    }

    [PublicAPI] public float GetModelScale() => modelScale;
    public float GetModelScaleR() => modelScaleR;
    public float GetModelSize() => modelSize;

    /// <param name="scale">scale of the model itself</param>
    /// <param name="size">scale of the model's effects, and radius in metres for projectile hits</param>
    public void SetModelSize(float scale, float size)
    {
        modelSize = size;
        if (scale == modelScale)
            return;
        modelScale = scale;
        modelScaleR = 1 / scale;
        Transform.LocalScale = new Vector3(scale);
    }

    /// <summary>Replaces the model's permanent effect. 0 only stops the current one.</summary>
    public void PlayModelEffect(int effectId)
    {
        DeleteModelEffect();
        if (effectId != 0)
            modelEffectKey = EffectManager.PlayEffect(effectId, Object);
    }

    public void DeleteModelEffect()
    {
        EffectManager.StopEffect(modelEffectKey);
        modelEffectKey = 0;
    }

    protected override void OnWake()
    {
        Init();
        Broadcast(static module => module.OnAwake());
    }

    protected override void OnStart() => Broadcast(static module => module.OnStart());
    protected override void OnEnabled() => Broadcast(static module => module.OnEnable());
    protected override void OnDisabled() => Broadcast(static module => module.OnDisable());

    protected override void OnDestroyed()
    {
        for (var type = eModuleType.Bone; type < eModuleType.__MAX__; type++)
            UninstallModule(type);
    }

    protected void ResetModules() => Broadcast(static module => module.OnReset());

    /// <summary>Returns the row's scale, or a random one between its two values.</summary>
    public static float DrawScale(ModelDataBase row) => row.scale switch
    {
        [var low, var high, ..] => float.Lerp(low, high, ThreadSafeRandom.Instance.NextSingle()),
        [var only] => only,
        _ => 1,
    };

    void Broadcast(Action<Module> hook)
    {
        foreach (var module in moduleList)
        {
            if (module is not null)
                hook(module);
        }
    }

    void UninstallModule(eModuleType type)
    {
        if (moduleList[(int)type] is not { } module)
            return;
        module.state = Module.eModuleState.Uninstall;
        module.OnUninstall();
        module.StopAllCoroutines();
        module.model = null;
        moduleList[(int)type] = null;
        Module.Push(module);
    }
}
