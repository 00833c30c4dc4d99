using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sits on the root of every character, mount and pet. It lives through many uses in the pool and does nothing of itself in a frame.</summary>
public abstract partial class ModelBase : Component
{
    public const float DefaultModelSize = 1;
    public const string actionClipName = "ACTION";

    /// <summary>A clip that can take the place of a placeholder in the model's controller.</summary>
    [TemplateData]
    public class OverrideAniInfo
    {
        /// <summary>What the game asks for.</summary>
        public string clipNamed = "";

        /// <summary>A clip of the model's own file or, where that has none of this name, of its clip folder.</summary>
        public string clipPath = "";

        public bool isLooping;
    }

    /// <summary>The animator's parameters, by <see cref="eAniTrigger"/>.</summary>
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
    static readonly Vector3 OutOfSight = new(0, -1000000, 0);

    public OverrideAniInfo[] actionOverrideAniInfos = [], rideOverrideAniInfos = [];

    readonly Module?[] moduleList = new Module?[(int)eModuleType.__MAX__];
    protected float modelScale = 1, modelScaleR = 1, modelSize = DefaultModelSize;
    protected int _modelID = -1;
    uint modelEffectKey;

    public Animator? comAnimator { get; private set; }

    /// <summary>Always there: before the model wakes and after its end, one that does nothing.</summary>
    public AnimatorModule mAnimator => moduleList[(int)eModuleType.Animation] as AnimatorModule ?? NoAnimator;

    public EffectModule? mEffect => moduleList[(int)eModuleType.Effect] as EffectModule;

    /// <summary>Feet that have come down since the model set off: of each round of walking or running one at its beginning, the other in its middle. 0 while it does neither.</summary>
    public int StepCount
    {
        get
        {
            if (!IsAniState(eAniTrigger.SpeedNormal))
                return 0;
            var rounds = mAnimator.GetCurrentAnimatorStateInfo().NormalizedTime;
            return 1 + (int)(rounds * 2);
        }
    }

    public static int GetHash(eAniTrigger ani) => AniHashKeys[(int)ani];

    public abstract ModelEffectData? GetModelEffects();

    /// <summary>True while the model has no row.</summary>
    public abstract bool ModelDataNULL();

    public bool IsAniState(eAniTrigger ani) => mAnimator.GetCurrentAnimatorStateInfo().ShortNameHash == GetHash(ani);

    public virtual void SetModelId(int modelId) => _modelID = modelId;
    public virtual int GetModelId() => _modelID;

    /// <summary>The animation that was entered last.</summary>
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

    /// <summary>For who has taken the model from the pool, before <see cref="SetModelId"/>.</summary>
    public virtual void OnPop() { }

    public virtual void OnPush()
    {
        ResetModules();
        RestoreMat();
        ResetRender();
        StopAllCoroutines();
    }

    /// <summary>Gives the model back to the pool.</summary>
    public virtual void DeleteModel()
    {
        mEffect?.DeleteEffect();
        Transform.Position += OutOfSight;
        OnPush();
        RemoveAllLOD();
        Transform.SetParent(null, false);
        EffectManager.RemoveGameObjectEffectAll(Object);
        ResourceManager.PushGameobject(Object);
    }

    /// <summary>Takes the place of the module of the same kind.</summary>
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

    public float GetModelScale() => modelScale;
    public float GetModelScaleR() => modelScaleR;
    public float GetModelSize() => modelSize;

    /// <param name="scale">of the model itself</param>
    /// <param name="size">of the effects and projectiles on it</param>
    public void SetModelSize(float scale, float size)
    {
        modelSize = size;
        if (scale == modelScale)
            return;
        modelScale = scale;
        modelScaleR = 1 / scale;
        Transform.LocalScale = new Vector3(scale);
    }

    /// <summary>The one effect that lasts as long as the model stands; 0 for none.</summary>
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

    /// <summary>A row names one scale, or two between which each model draws its own.</summary>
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
