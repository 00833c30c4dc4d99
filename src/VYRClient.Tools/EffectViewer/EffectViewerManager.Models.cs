/*
 * Swaps the viewed model and a pair of target models in and out of the scene. LoadModel finds the
 * data row and its template, removes the old model through DeleteModel, then instantiates, equips
 * and announces the new one. LoadTargetModel replaces both targets in a similar way and leaves
 * them hidden until SetOnlyActiveTarget shows one. Model and Character give access to the current
 * model and are null when there is none.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Loads and removes the viewed model and its two targets, one near and one far.</summary>
public partial class EffectViewerManager
{
    const string RightHand = "Weapon_Bone_R", LeftHand = "Weapon_Bone_L";

    public enum TargetDistanceType { Near, Far }

    public delegate void OnModelChange(int modelId);

    readonly Dictionary<TargetDistanceType, ModelController> _targetModelDic = [];
    ModelDataBase? curModelData;
    ModelBase? _modelObj;
    OnModelChange? _onModelChange;
    /// <summary>
    /// Kept when the model is deleted, so that ReloadModel can load it again. It is 0 until the
    /// first load.
    /// </summary>
    int _loadedModelId;
    /// <summary>
    /// effectKey is 0 while no single effect plays; StopSingleEffect relies on that.
    /// </summary>
    uint modelEffectKey, effectKey;
    string strTargetModelId = $"{DefaultTargetModelId}";

    public bool showTargetModel;
    public int targetModelId = DefaultTargetModelId;

    /// <summary>
    /// Callers match the result with "is { }", which ignores an overloaded != operator, so the !=
    /// test is made here once for them.
    /// </summary>
    public ModelBase? Model => _modelObj != null ? _modelObj : null;

    ModelController? Character => Model as ModelController;

    /// <summary>
    /// The second character must be an underscore, so "p_a" matches but "pet_a" does not. Names
    /// shorter than two characters never match.
    /// </summary>
    public static bool IsUseModelController(string name) => name is ['p' or 'm' or 'n' or 'o', '_', ..];
    public static bool IsPet(string name) => name.StartsWith("pet_", StringComparison.Ordinal);

    /// <returns>the id of the current model, or 0 if no model is loaded</returns>
    public int SetOnModelChange(OnModelChange? callback)
    {
        _onModelChange = callback;
        return Model is { } model ? model.GetModelId() : 0;
    }

    public void LoadModel(int modelId)
    {
        if (FindModelData(modelId) is not { } row || TemplateOf(row) is not { } template)
        {
            _console.AddMessage($"There is no model {modelId}", ToolColors.Red);
            return;
        }
        // Runs only after the row and template are found, so an unknown id leaves the current
        // model in place.
        DeleteModel();
        _loadedModelId = modelId;
        curModelData = row;
        _modelObj = template.Instantiate(pivot).GetComponent<ModelBase>()!;
        _modelObj.OnPop();
        _modelObj.SetModelId(row.modelId);
        _modelObj.SetModelSize(row.scale is [var scale, ..] ? scale : 1, row.size);
        if (Character is { } character)
        {
            character.EquipWeapon(row as ModelData);
            if (IsPlayerModel)
            {
                // These weapon templates are optional: for a file "a", "a_we" goes in the right
                // hand and "a_we_l" in the left, if they exist.
                EquipIfThere(character, row.ModelingFileName + "_we", RightHand);
                EquipIfThere(character, row.ModelingFileName + "_we_l", LeftHand);
            }
            character.RegisterLOD(character.Object, eModelPrefabType.character);
            character.ResetAnimatorParameter();
        }
        if (row is ModelData { effectId: not 0 })
            modelEffectKey = EffectManager.PlayEffect(row.effectId, _modelObj.Object);
        modelIndex = 0;
        LoadSkillAni(isAwaken);
        // Comes last, so that the callback sees a model that is already equipped and has been
        // through LoadSkillAni.
        _onModelChange?.Invoke(row.modelId);
    }

    public void DeleteModel()
    {
        // The single effect and the skill are stopped while the model still exists, because they
        // may be playing on it.
        StopSingleEffect();
        StopSkill();
        if (Model is { } model)
        {
            EffectManager.StopEffect(modelEffectKey);
            if (model is ModelController character)
                character.UnEquipAllItem();
            EffectManager.RemoveGameObjectEffectAll(model.Object);
            model.Object.SetActive(false);
            model.Transform.SetParent(null);
            Destroy(model.Object);
            _modelObj = null;
        }
        DeactiveAllTargetModel();
    }

    public void ReloadModel()
    {
        DeleteModel();
        if (_loadedModelId > 0)
            LoadModel(_loadedModelId);
    }

    /// <summary>Replaces both target models, and hides the new ones. False if the model does not exist.</summary>
    public bool LoadTargetModel(int modelId)
    {
        if (Array.Find(modelDatas, row => row.modelId == modelId) is not { } row || TemplateOf(row) is not { } template)
        {
            _console.AddMessage($"There is no target model {modelId}", ToolColors.Red);
            return false;
        }
        // Both keys are overwritten below, so the dictionary keeps no destroyed model.
        foreach (var old in _targetModelDic.Values)
            Destroy(old.Object);
        SetTargetModel(TargetDistanceType.Near, CreateTarget(target1));
        SetTargetModel(TargetDistanceType.Far, CreateTarget(target2));
        DeactiveAllTargetModel();
        return true;

        ModelController CreateTarget(SceneObject parent)
        {
            var target = template.Instantiate(parent).GetComponent<ModelController>()!;
            target.OnPop();
            target.SetModelId(modelId);
            target.Transform.EulerAngles = new Vector3(0, 180, 0);
            target.EquipWeapon(row);
            return target;
        }
    }

    public ModelController? GetTargetModel(TargetDistanceType type) => _targetModelDic.GetValueOrDefault(type);

    void SetTargetModel(TargetDistanceType type, ModelController target) => _targetModelDic[type] = target;

    void SetOnlyActiveTarget(TargetDistanceType type)
    {
        foreach (var (kind, target) in _targetModelDic)
            target.Object.SetActive(kind == type);
    }

    void DeactiveAllTargetModel()
    {
        foreach (var target in _targetModelDic.Values)
            DeactiveTargetModel(target);
    }

    static void DeactiveTargetModel(ModelController target) => target.Object.SetActive(false);

    /// <summary>
    /// Looks in modelDatas first, so if a pet has the same id, the other model wins.
    /// </summary>
    ModelDataBase? FindModelData(int modelId) =>
        (ModelDataBase?)Array.Find(modelDatas, row => modelId > 0 && row.modelId == modelId) ?? Array.Find(modelPetDatas, row => row.modelId == modelId);

    void StopSingleEffect()
    {
        if (effectKey == 0)
            return;
        effectPivot.SetActive(false);
        EffectManager.StopEffect(effectKey);
        effectKey = 0;
    }

    static Template? TemplateOf(ModelDataBase row) => UIResources.Load<Template>(row.ModelingFileName!);

    static void EquipIfThere(ModelController character, string path, string bone)
    {
        if (Engine.Assets.Load<Template>(path) != null)
            character.EquipWeapon(path, bone, 0);
    }
}
