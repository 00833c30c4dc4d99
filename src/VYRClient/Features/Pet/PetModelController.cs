using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls the model of a pet that follows its owner or is shown in a window.</summary>
public class PetModelController : ModelBase
{
    static readonly float[] LODScreens_pet = [0.1f, 0.01f, 0];

    ModelPetData? _modelPetData;
    AniStateEventListener? _onEnterCallback;
    float _moveSpeedCash, _moveMultiSpeed = 1;

    public static PetData? GetPetData(int petId) => DataManager.Instance.GetPetData(petId);

    public static ModelPetData? GetModelPetData(int petId) => GetPetData(petId) is { } pet ? DataManager.Instance.loaderModel.GetModelPetData(pet.modelId) : null;

    /// <summary>Sets up a loaded pet model, and passes it to the <see cref="ZonePetControl"/> that moves it.</summary>
    public static void OnPetCreate(ZonePetControl follower, SceneObject petModel, int petId, AniStateEventListener? onEnter)
    {
        var model = petModel.GetOrAddComponent<PetModelController>();
        follower.Model = model;
        model._onEnterCallback = onEnter;
        model.OnPop();
        if (GetModelPetData(petId) is { } row)
        {
            model.SetModelSize(DrawScale(row), row.size);
            model.Transform.LocalPosition = new Vector3(0, row.petHeight, 0);
            model.SetModelId(row.modelId);
            model.PlayModelEffect(row.effectId);
        }
        model.RegisterLOD(petModel, eModelPrefabType.character);
        follower.OnPetCreate(petModel);
    }

    /// <summary>Loads a pet's model for a window, which must return it to the pool.</summary>
    /// <param name="owner">not used, like <paramref name="priority"/> and <paramref name="distance"/></param>
    /// <param name="onCreate">may never run, for example if <paramref name="parent"/> is destroyed during loading</param>
    public static void CreateModelPet_UIModel(SceneObject? owner, Transform parent, int petId, int priority, float distance, Action<SceneObject?> onCreate)
    {
        if (GetModelPetData(petId) is not { } row)
            return;
        ResourceManager.TryGetGameObject(row.ModelingFileName, out _, (_, pet) =>
        {
            // Returns the model to the pool if the window was destroyed while the model was loading.
            if (parent == null)
            {
                ResourceManager.PushGameobject(pet);
                return;
            }
            if (pet != null)
            {
                pet.SetActive(true);
                pet.Transform.SetParent(parent, keepWorld: false);
                pet.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, pet.Transform.LocalScale);
            }
            onCreate(pet);
        });
    }

    public ModelPetData? GetModelPetData() => _modelPetData;
    public override ModelEffectData? GetModelEffects() => _modelPetData?.modelEffects;
    public override bool ModelDataNULL() => _modelPetData is null;
    public override float[] GetLODScreen() => LODScreens_pet;
    public bool IsRunningAni() => _moveSpeedCash != 0;
    public bool IsFlying() => _modelPetData is { flying: true };

    public override void SetModelId(int modelId)
    {
        base.SetModelId(modelId);
        _modelPetData = DataManager.Instance.loaderModel.GetModelPetData(modelId);
        InstallModule<EffectPetModule>();
    }

    /// <summary>Prepares the model for use. Resets the cached speeds, because the animator loses its values in the pool.</summary>
    public override void OnPop()
    {
        _moveSpeedCash = 0;
        _moveMultiSpeed = 1;
        Transform.LocalScale = new Vector3(modelScale);
        BuildAniStateBehaviours();
    }

    /// <summary>Returns the model to the pool.</summary>
    public void Remove()
    {
        mEffect?.DeleteEffect(); // deletes the effects on the model, not the module
        Transform.SetParent(null, keepWorld: false);
        ResetModules();
        _modelPetData = null;
        _onEnterCallback = null;
        ResourceManager.PushGameobject(Object);
    }

    public override void BuildAniStateBehaviours() => mAnimator.BuildAniStateBehaviours(OnEnterAni, update: null, exit: null);

    public override void OnEnterAni(AniStateDelegate asd, AnimatorStateInfo stateInfo)
    {
        mEffect?.PlayAnimationEffect(asd.aniType);
        _onEnterCallback?.Invoke(asd, stateInfo);
    }

    public void PlayAnimation(eAniTrigger ani) => mAnimator.SetTrigger(GetHash(ani));
    public override void PlayAniTrigger(eAniTrigger ani, ModelController? target = null) => PlayAnimation(ani);
    public override void PlayAniInt(eAniTrigger ani, int value) => PlayAnimation(ani);
    [PublicAPI] public void PlayEffect(int effectId) => mEffect?.PlayEffect(effectId);

    /// <summary>If the speed has changed, sets the animator's parameter, and starts or stops the run effect.</summary>
    public void PlayAniSetMoveSpeed(float speed)
    {
        if (speed == _moveSpeedCash)
            return;
        mEffect?.PlayAnimationSpeedEffect(speed);
        _moveSpeedCash = speed;
        mAnimator.SetFloat(GetHash(eAniTrigger.SpeedNormal), speed);
    }

    public void PlayAniMultiMoveSpeed(float multi)
    {
        if (multi == _moveMultiSpeed)
            return;
        _moveMultiSpeed = multi;
        mAnimator.SetFloat("aniSpeed", multi);
    }
}
