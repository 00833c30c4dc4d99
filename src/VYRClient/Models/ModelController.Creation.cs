using Engine;
using VYRShareLib;

namespace VYRClient;

// Creates models for the lobby, previews and cutscenes. They load synchronously, and belong to the caller.
public partial class ModelController
{
    /// <summary>Creates a model. If both weapon ids and the costume id are 0, the weapons come from the <see cref="ModelData"/>.</summary>
    /// <param name="owner">not used</param>
    /// <param name="createModelCallBack">receives the finished model; does not run if <paramref name="parent"/> is inactive</param>
    /// <returns>the model, without equipment if <paramref name="parent"/> is inactive; null if the tables or files lack it</returns>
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
        // Checks for a base class, because only awakened classes have one.
        var isAwaken = DataManager.Instance.GetCharacterStatData(characterId)?.User is { baseClassType: not eCharacterClassType.None };
        model.EquipHairModel(styleId, characterId, isShowHelm, isAwaken);
        if (weaponMain == 0 && weaponSub == 0 && costumeId == 0)
            model.EquipWeapon(data);
        // Equips both weapons, but skips a weapon whose item id is 0.
        model.EquipWeaponUnderCostume(weaponMain, costumeId);
        model.EquipWeaponUnderCostume(weaponSub, costumeId);
        model.SetModelSize(data.scale is [var scale, ..] ? scale : 1, data.size);
        model.PlayModelEffect();
        createModelCallBack?.Invoke(model, data);
        return model;
    }

    /// <summary>Equips a weapon with the appearance that the costume gives it. Some costumes hide the weapon.</summary>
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
