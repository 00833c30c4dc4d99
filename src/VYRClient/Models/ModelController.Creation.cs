using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Whole figures for screens outside zones, made at once and owned by who asks for them.</summary>
public partial class ModelController
{
    /// <summary>Weapons and costume are items, 0 for none. Below a parent that is switched off the figure stays undressed.</summary>
    /// <returns>none when the tables or the files lack the model</returns>
    public static ModelController? CreateModelSyncAndNotPooling(int modelId, int styleId, int characterId, int weaponMain, int weaponSub, int costumeId,
        bool isShowHelm, SceneObject owner, SceneObject parent, Action<ModelController, ModelData>? createModelCallBack)
    {
        var data = DataManager.Instance.GetModelData(modelId);
        var template = data is null ? null : UIResources.Load<Template>(data.ModelingFileName!);
        if (data is null || template == null)
            return null;
        var model = template.Instantiate(parent).GetOrAddComponent<ModelController>();
        model.InitBone();
        model.OnPop();
        model.isSyncAndNotPooling = true;
        model.baseCharacterId = -1;
        if (!parent.ActiveInHierarchy)
            return model;
        model.SetModelId(modelId);
        var isAwaken = DataManager.Instance.GetCharacterStatData(characterId)?.User is { baseClassType: not eCharacterClassType.None };
        model.EquipHairModel(styleId, characterId, isShowHelm, isAwaken);
        if (weaponMain == 0 && weaponSub == 0 && costumeId == 0)
            model.EquipWeapon(data);
        model.EquipWeaponUnderCostume(weaponMain, costumeId);
        model.EquipWeaponUnderCostume(weaponSub, costumeId);
        model.SetModelSize(data.scale is [var scale, ..] ? scale : 1, data.size);
        model.PlayModelEffect();
        createModelCallBack?.Invoke(model, data);
        return model;
    }

    /// <summary>Costumes may bring weapons of their own, which take the place of the real ones.</summary>
    void EquipWeaponUnderCostume(int itemId, int costumeId)
    {
        if (DataManager.Instance.GetItemData(itemId) is not { } item)
            return;
        var costume = DataManager.Instance.GetItemData(costumeId);
        var weapon = costume is null ? null : DataManager.Instance.GetCostumeWeaponData(costume.enchantGroup, item.enchantNum, item.equipHand, item.equipSlot);
        if (costume is null || weapon is { showOriginalWeapon: true })
            EquipWeapon(item);
        else
            EquipCostumeWeapon(weapon, item.equipHand);
    }
}
