using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a 3D character, pet or monster in a window.</summary>
public class UIModelViewer : Component
{
    /// <summary>Value for <see cref="ForceDetail"/> that lets the distance to the camera select the level of detail again.</summary>
    const int AutomaticLevel = -1;

    public int _modelID;
    public float _localScale = 1;

    /// <summary>Vertical position of the model's feet, in canvas units.</summary>
    public int _uiHeight;

    /// <summary>Rotation of the model about its vertical axis, in degrees.</summary>
    public int _rotationY = 180;

    /// <summary>Animation that starts when the model is loaded. Wait starts none.</summary>
    public eAniTrigger _startAniTrigger = eAniTrigger.Wait;

    readonly Dictionary<Renderer, int> _effectRenderQueueDic = [];
    readonly Dictionary<SceneObject, int> _originLayerDic = [];
    SceneObject? _model;
    SceneObject? _modelContainer;
    int _loadedModelID;
    int _currentRenderQ;
    uint _requestKey;

    public int LoadedModelID => _loadedModelID;

    public SceneObject modelContainer
    {
        get
        {
            if (_modelContainer == null)
                _modelContainer = new SceneObject("model_container", Object) { Layer = Object.Layer };
            return _modelContainer;
        }
    }

    public UISpinWithMouse? spin => GetComponent<UISpinWithMouse>();

    public void SetModel(int modelID, eAniTrigger? startAniTrigger = null)
    {
        _modelID = modelID;
        _startAniTrigger = startAniTrigger ?? _startAniTrigger;
        LoadModel();
    }

    public void LoadModel()
    {
        UnLoadModel();
        _requestKey = 0;
        var path = UITables.ModelFile(_modelID);
        if (!string.IsNullOrEmpty(path))
            UIResources.RequestObject(path, out _requestKey, OnLoaded);
    }

    public void UnLoadModel()
    {
        if (_model == null)
            return;
        foreach (var (renderer, queue) in _effectRenderQueueDic)
        {
            var material = renderer == null ? null : renderer.OwnMaterial();
            if (material != null)
                material.RenderQueue = queue;
        }
        _effectRenderQueueDic.Clear();
        foreach (var (part, layer) in _originLayerDic)
        {
            if (part != null)
                part.Layer = layer;
        }
        _originLayerDic.Clear();
        ForceDetail(_model, AutomaticLevel);
        UIResources.GiveBack(_model);
        _model = null;
        _loadedModelID = 0;
        SetSpinTarget(null);
    }

    public void UpdateModelGeometry()
    {
        if (_model == null)
            return;
        _model.Transform.LocalPosition = new Vector3(0, _uiHeight, 0);
        _model.Transform.LocalAngles = new Vector3(0, _rotationY, 0);
        _model.Transform.LocalScale = new Vector3(_localScale);
    }

    [PublicAPI] public void SetDefaultPCModelSetting() => SetPose(scale: 200, height: -180);
    [PublicAPI] public void SetDefaultPetModelSetting() => SetPose(scale: 540, height: -600);
    [PublicAPI] public void SetDefaultMonsterModelSetting() => SetPose(scale: 200, height: -180);

    protected override void OnStart()
    {
        // The first access creates the container.
        _ = modelContainer;
        var widget = GetComponent<Widget>();
        // Draws the model at this widget's position in the drawing order.
        if (widget != null)
            widget.Embeds3D = true;
    }

    protected override void OnDisabled() => UnLoadModel();

    void SetPose(float scale, int height)
    {
        _localScale = scale;
        _uiHeight = height;
        // Turns the model's face to the player.
        _rotationY = 180;
        UpdateModelGeometry();
    }

    /// <summary>Shows the loaded model, unless the viewer was destroyed or has requested another model.</summary>
    void OnLoaded(uint key, SceneObject? loaded)
    {
        if (loaded == null)
            return;
        if (this == null || key != _requestKey)
        {
            UIResources.GiveBack(loaded);
            return;
        }
        UnLoadModel();
        loaded.SetActive(true);
        loaded.Transform.SetParent(modelContainer.Transform, keepWorld: false);
        loaded.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, loaded.Transform.LocalScale);
        _model = loaded;
        _loadedModelID = _modelID;
        DressUp(loaded.GetComponent<ModelBase>());
        _originLayerDic.Clear();
        UIAssist.SetLayerRecursively(loaded, VYRExtensions.idxLayerUI, _originLayerDic.Add);
        ForceDetail(loaded, level: 0);
        UpdateModelGeometry();
        SetSpinTarget(loaded.Transform);
        DrawEffectsAboveWidget(loaded);
    }

    void DressUp(ModelBase? model)
    {
        if (model == null)
            return;
        model.SetModelId(_modelID);
        model.RegisterLOD(model.Object, eModelPrefabType.character);
        if (model is ModelController character)
        {
            character.ResetAnimatorParameter();
            // Uses hairstyle 1, because the viewer knows only the model's id.
            character.EquipHairModel(styleID: 1, characterId: 1, showHelmet: true, isAwaken: false);
        }
        // The value 0 ends the death animation.
        model.PlayAniInt(eAniTrigger.Dead, 0);
        if (_startAniTrigger != eAniTrigger.Wait)
            model.PlayAniTrigger(_startAniTrigger, null);
    }

    /// <summary>Sets a model's level of detail. Automatic selection would use the distance to the world's camera.</summary>
    public static void ForceDetail(SceneObject model, int level)
    {
        foreach (var group in model.AllInChildren<LodGroup>(inactiveToo: true))
            group.Force(level);
    }

    /// <summary>Sets the render queue of the model's particles to one more than this widget's.</summary>
    void DrawEffectsAboveWidget(SceneObject model)
    {
        var widget = GetComponent<Widget>();
        _currentRenderQ = widget == null ? 0 : widget.RenderQueue;
        if (_currentRenderQ == 0)
            return;
        foreach (var particles in model.AllInChildren<ParticleSystem>(inactiveToo: true))
        {
            foreach (var renderer in particles.Object.AllInChildren<Renderer>(inactiveToo: true))
            {
                var material = renderer.OwnMaterial();
                if (material == null || _effectRenderQueueDic.ContainsKey(renderer))
                    continue;
                _effectRenderQueueDic.Add(renderer, material.RenderQueue);
                material.RenderQueue = _currentRenderQ + 1;
            }
        }
    }

    void SetSpinTarget(Transform? target)
    {
        var spinner = spin;
        if (spinner != null)
            spinner.target = target;
    }
}
