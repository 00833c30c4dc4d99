using Engine;
using VYRShareLib;

namespace VYRClient;

// Hair models. A style id combines the numbers of the hair and its colour.
public partial class ModelController
{
    readonly uint[] _hairLoadKey = [0];
    HairModelBase? _hairModel;

    /// <summary>Path of the hair that is loading; empty once it is attached.</summary>
    string hairModelPath = "";
    /// <summary>Colour to apply to the hair; null to keep the hair model's own colour.</summary>
    Color? _hairColor;

    public static string GetHairMeshPath(int modelId, int hairNumber, bool showHelmet, bool isAwaken) =>
        GetHairMeshPath(DataManager.Instance.GetModelData(modelId), hairNumber, showHelmet, isAwaken);

    /// <summary>Returns the path of a hair's template. Empty if the model lacks it.</summary>
    public static string GetHairMeshPath(ModelData? model, int hairNumber, bool showHelmet, bool isAwaken)
    {
        if (model is null)
            return "";
        if (showHelmet && model.hairType == eHairType.Helmet)
            return model.Hair_Type0;
        return hairNumber switch
        {
            1 => isAwaken ? model.Hair_TypeEx1 : model.Hair_Type1,
            2 => isAwaken ? model.Hair_TypeEx2 : model.Hair_Type2,
            3 => isAwaken ? model.Hair_TypeEx3 : model.Hair_Type3,
            7 => "model/character/pc/humanF/p_humanF_archer_base_ha_07", // the only hair that is not in the model's row
            _ => "",
        };
    }

    /// <summary>Loads a style's hair in the background, so that <see cref="EquipHairModel"/> finds it in the pool and need not read it during a frame.</summary>
    public static void PreloadHair(int modelId, int styleID, bool showHelmet, bool isAwaken)
    {
        var path = GetHairMeshPath(modelId, HairNumberOf(styleID), showHelmet, isAwaken);
        if (path.Length > 0)
            ResourceManager.TryPreloadGameObject(path);
    }

    public void EquipHairModel(int styleID, int characterId, bool showHelmet, bool isAwaken)
    {
        var path = GetHairMeshPath(_modelData, HairNumberOf(styleID), showHelmet, isAwaken);
        if (_modelData is null || FindBody() is not { } body || path.Length == 0)
            return;
        // Keeps the hair model's own colour under headgear, unless hairType is None.
        var isCovered = showHelmet && _modelData.hairType != eHairType.None;
        var color = DataManager.Instance.loaderHairColor.GetColor(characterId, styleID).ToEngine();
        // Sets the skin tone, which is darker for darker hair.
        materialBlock.Set(Material.Complexion, HairModelBase.ComplexionFor(color));
        materialBlock.Set(Material.Dye, HairModelBase.DyeFor(styleID / LoaderHairColor.ColorsPerHair, styleID % LoaderHairColor.ColorsPerHair));
        _hairColor = isCovered ? null : color;
        if (path == hairModelPath)
            return;
        RemoveHair();
        if (_modelData.hairType == eHairType.NoHair)
            return;
        // Loads the hair model into the pool now. Otherwise, the character would be bald for a moment.
        if (!isSyncAndNotPooling)
            ResourceManager.PushGameobject(ResourceManager.GetGameObject(path));
        hairModelPath = path;
        LoadPart(path, _hairLoadKey, slot: 0, hair => InitHairModelCallBack(hair, body));
    }

    /// <summary>Removes the hair, or cancels its loading.</summary>
    public void RemoveHair()
    {
        // Uses index 0 of _hairLoadKey, which is an array only because LoadPart needs one.
        CancelLoad(ref _hairLoadKey[0]);
        hairModelPath = "";
        if (_hairModel == null)
            return;
        var hair = _hairModel;
        _hairModel = null;
        UnregiesterLOD(eModelPrefabType.hair);
        hair.Transform.SetParent(null, keepWorld: false);
        InitRender();
        ResourceManager.PushGameobject(hair);
    }

    public Color? GetHairColor() => _hairModel != null ? _hairModel.GetHairColor() : null;

    public void ChangeHairColor(Color color)
    {
        if (_hairModel != null)
            _hairModel.ChangeHairColor(color);
    }

    /// <summary>Returns 1 for style ids below <see cref="LoaderHairColor.ColorsPerHair"/>, because hair models are numbered from 1.</summary>
    static int HairNumberOf(int styleID) => Math.Max(1, styleID / LoaderHairColor.ColorsPerHair);

    void InitHairModelCallBack(SceneObject? hair, SkinnedRenderer body)
    {
        RemoveHair();
        if (hair == null)
            return;
        hair.SetActive(true);
        hair.Transform.AttachTo(Transform);
        _hairModel = hair.GetOrAddComponent<HairModelBase>();
        if (_hairModel.smRenderer is not { } mesh)
            return;
        mesh.CastsShadows = true;
        if (!_hairModel.CombineHair(this, body, materialBlock))
        {
            RemoveHair();
            return;
        }
        if (hair.Transform.Find("Root") is { } ownBones)
            ownBones.Object.SetActive(false);
        RegisterLOD(hair, eModelPrefabType.hair);
        InitRender();
        OnVisible(mVisible);
        if (_hairColor is { } color)
            _hairModel.ChangeHairColor(color);
        else
            _hairModel.ResetHairColor();
    }

    void OnVisibleHair(bool visible)
    {
        if (_hairModel != null)
            _hairModel.Object.SetActive(visible);
    }

    SkinnedRenderer? FindBody() => Object.AllInChildren<SkinnedRenderer>(inactiveToo: true)
        .Find(static renderer => renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh || renderer.Object.Layer == VYRExtensions.idxLayerUI);
}
