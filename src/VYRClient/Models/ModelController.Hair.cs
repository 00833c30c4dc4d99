using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Hair is a model of its own on the figure's head. A style is the number of the hair and of its colour.</summary>
public partial class ModelController
{
    const int ColorsPerHair = 32;

    HairModelBase? _hairModel;

    /// <summary>The template of a hair, or an empty text.</summary>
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
            7 => "model/character/pc/humanF/p_humanF_archer_base_ha_07",
            _ => "",
        };
    }

    public virtual void EquipHairModel(int styleID, int characterId, bool showHelmet, bool isAwaken)
    {
        var body = FindBody();
        var path = GetHairMeshPath(_modelData, Math.Max(1, styleID / ColorsPerHair), showHelmet, isAwaken);
        if (body == null || path.Length == 0)
            return;
        RemoveHair();
        var hair = _modelData!.hairType == eHairType.NoHair ? null : UIResources.Make(path, Object);
        if (hair == null)
            return;
        _hairModel = hair.GetOrAddComponent<HairModelBase>();
        if (_hairModel.smRenderer == null || GetCacheBone(eCacheBoneType.Hair) is not { } head)
            return;
        _hairModel.CombineHair(head, _hairModel.smRenderer, body, new ShaderProperties());
        if (showHelmet && _modelData.hairType != eHairType.None)
            _hairModel.ResetHairColor();
        else
            _hairModel.ChangeHairColor(DataManager.Instance.loaderHairColor.GetColor(characterId, styleID).ToEngine());
    }

    public void RemoveHair()
    {
        if (_hairModel != null)
            Destroy(_hairModel.Object);
        _hairModel = null;
    }

    SkinnedRenderer? FindBody()
    {
        foreach (var renderer in Object.AllInChildren<SkinnedRenderer>())
        {
            if (renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh || renderer.Object.Layer == VYRExtensions.idxLayerUI)
                return renderer;
        }
        return null;
    }
}
