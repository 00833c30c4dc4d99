using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Model of a player, an NPC, a monster or a field object.</summary>
public partial class ModelController : ModelBase
{
    /// <summary>Whether the model has clips for drawing weapons, idle gestures and knockback deaths.</summary>
    public bool hasWeaponStanceClip, hasIdleClip, hasKnockDead;

    /// <summary>Keys of the hair and equipment requests that are still loading and not cancelled.</summary>
    readonly List<uint> asyncKeys = [];
    ModelData? _modelData;

    /// <summary>Whether parts load synchronously and without the object pool, as in the lobby.</summary>
    bool isSyncAndNotPooling;
    int baseLayer, effectIDRaceDmgBullet;

    /// <summary>The template that lists the model's action, riding and skill clips. Null empties these lists.</summary>
    public Template? clipLists
    {
        set
        {
            var lists = value != null ? ClipLists.Of(value) : new ClipLists();
            actionOverrideAniInfos = lists.actions;
            rideOverrideAniInfos = lists.rides;
            skillOverrideAniInfos = lists.skills;
        }
    }

    public bool IsOwn => ZonePlayer.OwnCharacter is { } own && own.Model == this;

    /// <summary>Whether all requests for hair and equipment have finished or were cancelled.</summary>
    public bool IsComplete => asyncKeys.Count == 0;

    public override ModelEffectData? GetModelEffects() => _modelData?.modelEffects;
    public override bool ModelDataNULL() => _modelData is null;
    public bool IsDummyModel() => _modelID == ModelData._DUMMY_MODEL_ID_;

    public override void SetModelId(int modelId)
    {
        if (modelId == _modelID)
            return;
        _modelID = modelId;
        _modelData = DataManager.Instance.GetModelData(modelId);
        switch (_modelData?.modelType)
        {
            case eModelType.PC or eModelType.NPC or eModelType.Monster or eModelType.Rider: InstallModule<EffectCharModule>(); break;
            case eModelType.Object:
                InstallModule<EffectModule>();
                // Hides field objects, such as gates, while the camera passes through them.
                foreach (var part in Object.AllInChildren<Renderer>(inactiveToo: true))
                    part.HidesNearCamera = true;
                break;
            case eModelType.Pet: InstallModule<EffectPetModule>(); break;
        }
    }

    public void PlayModelEffect()
    {
        if (_modelData is { effectId: not 0 })
            PlayModelEffect(_modelData.effectId);
    }

    /// <summary>Sets the id of the ammunition's effect, which normal attacks pass to their projectiles; 0 for none.</summary>
    public void SetBulletEffect(int effectID) => effectIDRaceDmgBullet = effectID;

    /// <summary>Removes the ammunition's effect.</summary>
    public void InitData() => SetBulletEffect(0);
    [PublicAPI] public void RefreshData() => InitData();
    [PublicAPI] public void ResetData() => InitData();

    public override void Init()
    {
        baseLayer = VYRExtensions.idxLayerCharacterMesh;
        base.Init();
        InitBone();
        InitData();
        Gear.Reset();
        InitAnimator();
    }

    public override void OnPop()
    {
        isSyncAndNotPooling = false;
        InitData();
        Transform.LocalScale = new Vector3(modelScale);
        InitAnimator();
        PlayModelEffect();
    }

    public override void OnPush()
    {
        StopAllCoroutines();
        asyncKeys.Clear();
        SetBaseLayer(VYRExtensions.idxLayerCharacterMesh);
        DeleteModelEffect();
        _modelData = null;
        _modelID = -1;
        modelScale = 1;
        modelScaleR = 1; // 1 / modelScale
        RemoveHair();
        ResetSkill();
        Gear.Reset();
        ResetAnimator();
        InitData();
        // Clears the cached values, because ResetAnimator has reset the animator's parameters.
        Array.Clear(aniFloatCache);
        bWeaponState = false;
        base.OnPush();
    }

    public override void DeleteModel()
    {
        UnEquipAllItem();
        base.DeleteModel();
    }

    public void SetBaseLayer(int layer)
    {
        if (layer == baseLayer)
            return;
        baseLayer = layer;
        Object.Layer = layer;
        foreach (var renderer in Object.AllInChildren<Renderer>(inactiveToo: true))
            renderer.Object.Layer = layer;
        Gear.SetLayer(layer);
    }

    public override void OnVisible(bool visible)
    {
        OnVisibleRender(visible);
        Gear.Show(visible);
        OnVisibleHair(visible);
    }

    /// <summary>Hides the model.</summary>
    [PublicAPI] public void SetTransparency() => Visible(bVisible: false);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        asyncKeys.Clear();
    }

    /// <summary>Loads a part, such as a weapon, and cancels an older request for its slot.</summary>
    void LoadPart(string path, uint[] keys, int slot, Action<SceneObject?> attach)
    {
        CancelLoad(ref keys[slot]);
        if (isSyncAndNotPooling)
        {
            // Attaches the new part. If its file is missing, the current part stays attached.
            if (UIResources.Make(path, Object) is { } made)
                attach(made);
            return;
        }
        ResourceManager.TryGetGameObject(path, OnRequested, (key, part) =>
        {
            var isWanted = asyncKeys.Remove(key);
            if (!isWanted)
            {
                ResourceManager.PushGameobject(part);
                return;
            }
            keys[slot] = 0;
            if (part == null && path.Length > 0)
                Log.ErrorOnce($"The model part {path} is missing");
            attach(part);
        });

        void OnRequested(uint key)
        {
            keys[slot] = key;
            asyncKeys.Add(key);
        }
    }

    void CancelLoad(ref uint key)
    {
        asyncKeys.Remove(key);
        key = 0;
    }

    /// <summary>Starts a coroutine. If the model is inactive, runs all steps at once instead, without waits.</summary>
    Coroutine? Run(IEnumerator steps)
    {
        if (IsActiveAndEnabled)
            return StartCoroutine(steps);
        RunNow(steps);
        return null;
    }

    static void RunNow(IEnumerator steps)
    {
        while (steps.MoveNext())
        {
            if (steps.Current is IEnumerator inner)
                RunNow(inner);
        }
    }
}
