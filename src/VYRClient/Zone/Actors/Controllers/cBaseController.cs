using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Loads the model of a character or mount. A new request replaces one that is still loading.</summary>
public abstract class cBaseController : CharacterController
{
    const string StandInModel = "Prefabs/Zone/SimpleModelController";

    /// <summary>Whether the model replaced an earlier one.</summary>
    protected bool changeModel;

    readonly List<uint> asyncKeys = [];

    protected CharacterAi Rules => _zcc.charAi;

    public override void Push()
    {
        changeModel = false;
        asyncKeys.Clear();
        base.Push();
    }

    public override void OnInstall()
    {
        base.OnInstall();
        LoadModel(GetInstallModelId());
    }

    public override void OnUninstall()
    {
        DeleteModel();
        base.OnUninstall();
    }

    internal static void Attach(ModelBase model, ZoneCharacterControl actor)
    {
        model.Transform.SetParent(actor.Transform, keepWorld: false);
        model.Transform.LocalPosition = Vector3.Zero;
        model.Transform.LocalRotation = Quaternion.Identity;
    }

    protected virtual int GetInstallModelId() => Rules.characterStatData!.Base!.modelId;
    protected virtual ModelDataBase? GetModelData(int modelId) => DataManager.Instance.GetModelData(modelId);

    /// <summary>Shows a stand-in for a model that could not be loaded.</summary>
    /// <returns>false if there is no stand-in; the controller is then removed</returns>
    protected virtual bool SetExceptionModel()
    {
        var standIn = ResourceManager.GetGameObject(StandInModel, resourceData: true);
        if (standIn == null)
            return false;
        _modelBase = standIn.GetOrAdd<ModelController>();
        Attach(_modelBase, _zcc);
        standIn.SetActive(true);
        return true;
    }

    /// <summary>Prepares the loaded model, and passes it to the actor.</summary>
    protected virtual void OnModelLoad()
    {
        var model = BeginModel();
        ShapeModel(model);
        HandOver(model);
    }

    /// <summary>Starts to load a model, which may be ready before this returns.</summary>
    protected void LoadModel(int modelId)
    {
        _modelId = modelId;
        asyncKeys.Clear();
        if (GetModelData(modelId) is { } mData)
        {
            ResourceManager.TryGetGameObject(mData.ModelingFileName, asyncKeys.Add, (key, instance) => CbLoadModel(key, instance, mData));
            return;
        }
        Log.Warning($"Character {Rules.charId} has model {modelId}, which the tables lack");
        _modelDataBase = null;
        // Shows a placeholder model, if there is one.
        ReplaceModel(instance: null);
    }

    protected ModelController BeginModel()
    {
        var model = (ModelController)_modelBase!;
        model.OnPop();
        model.SetModelId(_modelId);
        return model;
    }

    protected void ShapeModel(ModelBase model)
    {
        if (_modelDataBase is { } row)
        {
            model.SetModelSize(ModelBase.DrawScale(row), row.size);
            model.PlayModelEffect(row.effectId);
        }
        if (Rules.IsTransparencyNpc())
            model.Visible(bVisible: false, bForce: false);
    }

    protected void HandOver(ModelController model)
    {
        model.RegisterLOD(model.Object, eModelPrefabType.character);
        _zcc.CreateModelCallBack(model, _modelDataBase as ModelData, changeModel);
    }

    /// <summary>Returns the model component that this controller needs, or null.</summary>
    protected virtual ModelBase? FindModel(SceneObject instance) => instance.GetComponent<ModelController>();

    void CbLoadModel(uint key, SceneObject? instance, ModelDataBase mData)
    {
        var isExpected = asyncKeys.Remove(key);
        if (!isExpected || _zcc == null)
        {
            ResourceManager.PushGameobject(instance);
            return;
        }
        if (instance == null)
            Log.ErrorOnce($"There is no template {mData.ModelingFileName} for model {mData.modelId}");
        _modelDataBase = mData;
        // Shows the loaded model, or a placeholder if instance is null.
        ReplaceModel(instance);
    }

    void ReplaceModel(SceneObject? instance)
    {
        if (_modelBase != null)
        {
            // Lets HandOver inform the actor that the new model replaces an earlier one.
            changeModel = true;
            _zcc.DeleteModelCallBack(changeModel: true);
            DeleteModel();
        }
        _modelBase = instance != null ? FindModel(instance) : null;
        if (_modelBase != null)
        {
            Attach(_modelBase, _zcc);
            _modelBase.Object.SetActive(true);
        }
        else
        {
            ResourceManager.PushGameobject(instance);
            var hasStandIn = SetExceptionModel();
            if (!hasStandIn)
            {
                _zcc.RemoveController(this);
                return;
            }
        }
        OnModelLoad();
        // Calls OnProcess, unless a listener has removed the character during OnModelLoad.
        if (State != eStateType.None)
            OnProcess();
    }

    void DeleteModel()
    {
        if (_modelBase != null)
            _modelBase.DeleteModel();
        _modelBase = null;
    }
}
