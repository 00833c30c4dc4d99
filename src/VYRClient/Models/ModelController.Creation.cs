using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Whole figures for screens outside zones, made at once and owned by who asks for them.</summary>
public partial class ModelController
{
    /// <param name="weaponMain">an item, like the next two; 0 for none</param>
    /// <returns>none when the tables or the files lack the model</returns>
    public static ModelController? CreateModelSyncAndNotPooling(int modelId, int styleId, int characterId, int weaponMain, int weaponSub, int costumeId,
        bool isShowHelm, SceneObject owner, SceneObject parent, Action<ModelController, ModelData>? createModelCallBack)
    {
        var data = DataManager.Instance.GetModelData(modelId);
        var template = data is null ? null : UIResources.Load<Template>(data.ModelingFileName!);
        if (data is null || template == null)
            return null;
        var model = template.Instantiate(parent).GetOrAddComponent<ModelController>();
        model.SetModelId(modelId);
        var isAwaken = DataManager.Instance.GetCharacterStatData(characterId)?.User is { baseClassType: not eCharacterClassType.None };
        model.EquipHairModel(styleId, characterId, isShowHelm, isAwaken);
        if (weaponMain == 0 && weaponSub == 0 && costumeId == 0)
            model.EquipWeapon(data);
        model.EquipWeapon(weaponMain, costumeId);
        model.EquipWeapon(weaponSub, costumeId);
        model.SetModelSize(data.scale is [var scale, ..] ? scale : 1, data.size);
        createModelCallBack?.Invoke(model, data);
        return model;
    }

    /// <summary>Costumes may bring weapons of their own, which take the place of the real ones.</summary>
    void EquipWeapon(int itemId, int costumeId)
    {
        if (DataManager.Instance.GetItemData(itemId) is not { } item)
            return;
        if (DataManager.Instance.GetItemData(costumeId) is { } costume)
        {
            var weapon = DataManager.Instance.GetCostumeWeaponData(costume.enchantGroup, item.enchantNum, item.equipHand, item.equipSlot);
            if (weapon is not { showOriginalWeapon: true })
            {
                EquipItem(weapon?.prefab, item.equipHand);
                return;
            }
        }
        EquipItem(item.prefab, item.equipHand);
    }

    void EquipWeapon(ModelData model)
    {
        EquipItemBone(model.ModelingWeaponFileName?.ElementAtOrDefault(0), eCacheBoneType.Weapon_R);
        EquipItemBone(model.ModelingWeaponFileName?.ElementAtOrDefault(1), eCacheBoneType.Weapon_L);
    }

    void EquipItem(string? path, eEquipHand hand)
    {
        if (hand is eEquipHand.Right or eEquipHand.Dual)
            EquipItemBone(path, eCacheBoneType.Weapon_R);
        if (hand is eEquipHand.Left or eEquipHand.Dual)
            EquipItemBone(path, eCacheBoneType.Weapon_L);
    }

    void EquipItemBone(string? path, eCacheBoneType type)
    {
        var item = GetCacheBone(type) is { } bone ? UIResources.Make(path, bone.Object) : null;
        if (item != null)
            item.SetLayerDeep(Object.Layer);
    }
}
